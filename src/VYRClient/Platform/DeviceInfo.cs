using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using Engine;

namespace VYRClient;

/// <summary>What this machine knows of itself.</summary>
public static class DeviceInfo
{
    const string PowerSupplies = "/sys/class/power_supply";
    const double BatteryReadSeconds = 10;

    static double _batteryReadAt = double.NegativeInfinity;

    /// <summary>The maker's name of the device, on a computer that of the machine.</summary>
    public static string Model { get; set; } = Environment.MachineName;

    /// <summary>What draws the picture; the window tells it.</summary>
    public static string GraphicsName { get; set; } = "";

    /// <summary>Whether the device is in any network. Tests put their own answer in its place.</summary>
    public static Func<bool> HasNetwork { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    public static bool IsPhone => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();

    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>From 0 to 1. A machine without a battery is always full.</summary>
    public static float BatteryLevel => Battery ?? 1;

    public static bool HasBattery => Battery is not null;

    static float? Battery
    {
        get
        {
            var age = Clock.RealTime - _batteryReadAt;
            if (age is >= 0 and < BatteryReadSeconds)
                return field;
            _batteryReadAt = Clock.RealTime;
            return field = ReadBattery(PowerSupplies);
        }
    }

    /// <summary>Servers on the device itself need no network.</summary>
    public static bool CanReach(string host) =>
        host == "localhost" || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address)) || HasNetwork();

    /// <summary>The fullest of the machine's batteries that the system lists under a folder. Those of a mouse or headset are in the list too.</summary>
    public static float? ReadBattery(string folder)
    {
        float? best = null;
        try
        {
            foreach (var supply in Directory.Exists(folder) ? Directory.GetDirectories(folder) : [])
            {
                string file = Path.Combine(supply, "capacity"), scope = Path.Combine(supply, "scope");
                if (File.Exists(file) && float.TryParse(File.ReadAllText(file), CultureInfo.InvariantCulture, out var percent)
                    && !(File.Exists(scope) && File.ReadAllText(scope).Trim() == "Device"))
                    best = Math.Max(best ?? 0, Math.Clamp(percent / 100, 0, 1));
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The battery cannot be read: {error.Message}");
        }
        return best;
    }
}
