using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A button for a teleport destination on the world map.</summary>
public class CardMapWorldBtn : UICard
{
    public WorldMapData? data;

    public void PushCard()
    {
        data = null;
        RevertDepths();
        OnPushMemoryPool();
    }

    public override void Refresh()
    {
        if (data is null)
            return;
        RefreshCardData();
        RefreshPosition();
    }

    public virtual void RefreshCardData()
    {
        // All zones show the same range of levels.
        const string levels = "Lv 1-25";
        var type = (eWorldType)data!.worldType;
        var zone = DataManager.Instance.GetZoneSettingData(data.zoneId);
        var isLawless = type == eWorldType.UITeleportPVP;
        SetVisible("obj_pve", type == eWorldType.UITeleportPVE);
        SetVisible("obj_pvp", isLawless);
        SetLabel(isLawless ? "lbl_name_pvp" : "lbl_name_pve", Localization.Get(zone?.zoneNameKey));
        // A lawless area also shows its own name, because another button may lead to the same zone.
        SetLabel("lbl_area_pvp", Localization.Get(data.localKey));
        SetVisible("obj_area_pvp", data.localKey != zone?.zoneNameKey);
        SetLabel(isLawless ? "lbl_level_pvp" : "lbl_level_pve", levels);
    }

    void RefreshPosition() => SetLocalPosition(data!.positions![0], data.positions[1], 0);
}
