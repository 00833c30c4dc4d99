/*
 * Lets a log method be passed around as a value.
 */
namespace VYRClient;

public delegate void VYRPlatformPrintLog(string msg);
