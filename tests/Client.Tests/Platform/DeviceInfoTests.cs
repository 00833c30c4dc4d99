/*
 * Checks how DeviceInfo reads the battery level from a made-up tree with one folder per power
 * supply, kept in a temporary directory that Dispose deletes.
 */
using VYRClient;

namespace ClientTests;

public sealed class DeviceInfoTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Battery_level_ignores_batteries_of_connected_devices()
    {
        Assert.Null(DeviceInfo.ReadBattery(Path.Combine(_folder, "none")));
        Add("AC");
        Add("mouse", ("capacity", "90\n"), ("scope", "Device\n"));
        Assert.Null(DeviceInfo.ReadBattery(_folder));
        // Without a scope file the supply counts as the device's own: 37 becomes 37 / 100 = 0.37,
        // although the mouse reports 90.
        Add("BAT0", ("capacity", "37\n"));
        Assert.Equal(0.37f, DeviceInfo.ReadBattery(_folder));
    }

    void Add(string supply, params (string Name, string Text)[] files)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_folder, supply)).FullName;
        foreach (var (name, text) in files)
            File.WriteAllText(Path.Combine(folder, name), text);
    }
}
