/*
 * Lets an object receive log messages through one call.
 */
namespace VYRClient;

public interface iVYRPlatformLogListner
{
    void PrintLog(string msg);
}
