using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>Card for a zone in which developers can start the game. Not used.</summary>
public class SelectZoneName : UICard
{
    public int zoneId, spawnerId;
    public string zoneName = "";

    [PublicAPI] public static SelectZoneName? CreateSelectZoneName(SceneObject parent) => CardGrid.Create<SelectZoneName>(parent);

    public override void Refresh() =>
        SetLabel("lbl_name", string.Create(CultureInfo.InvariantCulture, $"{zoneId},{spawnerId} - {Localization.Get(zoneName)}"));

    public override void Lock(bool isLock) { }
}
