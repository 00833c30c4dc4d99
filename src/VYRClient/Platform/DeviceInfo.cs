using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using Engine;

namespace VYRClient;

/// <summary>Properties of this device: model, graphics, network, memory and battery.</summary>
public static class DeviceInfo
{
    const string PowerSupplies = "/sys/class/power_supply";
    const double BatteryReadSeconds = 10;

    static double _batteryReadAt = double.NegativeInfinity;

    /// <summary>The host name of a computer. On phones, it must be set to the model name.</summary>
    public static string Model { get; set; } = Environment.MachineName;

    /// <summary>The name of the graphics chip. Empty on computers. On phones, it must be set.</summary>
    public static string GraphicsName { get; set; } = "";

    /// <summary>Whether the device is connected to a network.</summary>
    public static Func<bool> HasNetwork { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    public static bool IsPhone => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();

    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Battery charge, 0 to 1. Always 1 without a battery, and on all systems but Linux.</summary>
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
            field = ReadBattery(PowerSupplies);
            return field;
        }
    }

    /// <summary>Whether the device has a network, or <paramref name="host"/> is the device itself. Does not contact the host.</summary>
    public static bool CanReach(string host)
    {
        var isThisDevice = host == "localhost" || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
        return isThisDevice || HasNetwork();
    }

    /// <summary>Returns the highest charge, 0 to 1, of the device's batteries below <paramref name="folder"/>; null without a battery.</summary>
    public static float? ReadBattery(string folder)
    {
        float? best = null;
        try
        {
            foreach (var supply in Directory.Exists(folder) ? Directory.GetDirectories(folder) : [])
            {
                if (ReadCharge(supply) is { } charge)
                    best = Math.Max(best ?? 0, charge);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The battery cannot be read: {error.Message}");
        }
        return best;
    }

    /// <summary>Returns the charge of a battery, 0 to 1. Null for other power supplies, mice and headsets.</summary>
    static float? ReadCharge(string supply)
    {
        var capacity = Path.Combine(supply, "capacity");
        if (!File.Exists(capacity) || !float.TryParse(File.ReadAllText(capacity), CultureInfo.InvariantCulture, out var percent))
            return null;
        var scope = Path.Combine(supply, "scope");
        var isAccessory = File.Exists(scope) && File.ReadAllText(scope).Trim() == "Device";
        return isAccessory ? null : Math.Clamp(percent / 100, 0, 1);
    }
}
