export * from './addresses';
export * from './customUrl';
export * from './hosts';
export * from './openLink';
export * from './outsideParams';
export * from './pageRequests';
export * from './push';
export * from './touchLink';
