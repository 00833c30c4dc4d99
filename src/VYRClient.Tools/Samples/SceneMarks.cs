namespace VYRClient;

// Components that scenes may carry for their names or settings. None does anything.
