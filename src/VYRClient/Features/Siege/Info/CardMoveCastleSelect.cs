using VYRShareLib;

namespace VYRClient;

/// <summary>A castle in the list from which the player selects the destination of a teleport.</summary>
public class CardMoveCastleSelect : UICard
{
    Castle? _castle;

    public int GetCastleID { get; private set; }
    public bool SelectItem { get; private set; }

    /// <summary>Sets the castle's id, and copies its data. If <paramref name="castle"/> is null, the old data stay.</summary>
    public void SetDataInfo(int castleId, Castle? castle)
    {
        GetCastleID = castleId;
        if (castle is null)
            return;
        _castle ??= new();
        castle.CopyTo(_castle);
    }

    public void SetSelect(bool isSelected)
    {
        SelectItem = isSelected;
        SetVisible("spr_select", isSelected);
    }

    public override void Refresh()
    {
        if (_castle is null)
            return;
        SetLabel("lbl_castletitle", SiegeManager.GetCastleName(GetCastleID));
        SetLabel("lbl_guildname", _castle.ownerGuildName);
        SetLabel("lbl_mastername", _castle.ownerGuildMasterName);
        SetLabelFromLocalize("lbl_status", SiegeManager.instance.IsBesieged(GetCastleID) ? "UI_Siege_info_Tap1_desc2" : "UI_Siege_info_Tap1_desc1");
        SetVisible("obj_noowner", _castle.guildId < 1);
        this.ShowEmblem("tex_guildicon", _castle.emblem);
    }
}
