using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>The device's data, for the inspector and for <see cref="MLogSpreadsheetWriter"/>.</summary>
public static class SystemInfo
{
    public static string deviceModel => DeviceInfo.Model;
    public static string deviceName => Environment.MachineName;
    public static string deviceType => DeviceInfo.IsPhone ? "Handheld" : "Desktop";
    public static string deviceUniqueIdentifier => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(deviceName + UserFiles.Folder)), 0, 16);
    public static string operatingSystem => RuntimeInformation.OSDescription;
    public static int processorCount => Environment.ProcessorCount;
    public static string processorType => RuntimeInformation.ProcessArchitecture.ToString();
    public static int systemMemorySize => DeviceInfo.MemoryMegabytes;
}
