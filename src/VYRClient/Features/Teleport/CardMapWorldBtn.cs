using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A destination on the map of the world.</summary>
public class CardMapWorldBtn : UICard
{
    public WorldMapData? data;

    public override void Refresh()
    {
        if (data is null)
            return;
        var lawless = data.worldType == (int)eWorldType.UITeleportPVP;
        SetVisible("obj_pve", !lawless);
        SetVisible("obj_pvp", lawless);
        SetLabelFromLocalize(lawless ? "lbl_name_pvp" : "lbl_name_pve", data.localKey!);
        SetLocalPosition(data.positions![0], data.positions[1], 0);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
