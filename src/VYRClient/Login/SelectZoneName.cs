using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>A zone by its name, for developers who choose where to appear.</summary>
public class SelectZoneName : UICard
{
    public int zoneId, spawnerId;
    public string zoneName = "";

    public static SelectZoneName? CreateSelectZoneName(SceneObject parent) => CardGrid.Create<SelectZoneName>(parent);

    public override void Refresh() =>
        SetLabel("lbl_name", string.Create(CultureInfo.InvariantCulture, $"{zoneId},{spawnerId} - {Localization.Get(zoneName)}"));

    public override void Lock(bool isLock) { }
}
