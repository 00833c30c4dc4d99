using Engine;

namespace VYRClient;

/// <summary>An allied guild, or a free slot for one.</summary>
public class ListCardGuildManageAlliance : CardGuildRelationship
{
    const string BtnCancelAllianceUIKey = "btnCancelAlliance", BtnAllianceUIKey = "btn_alliancemove", ObjAllianceUIKey = "obj_alliancemaster";
    const string StateNoneUIKey = "state_none", StateExistUIKey = "state_exist";

    bool IsLeader => Guilds.MyGuild?.masterGuildId == _guildID;

    /// <summary>Whether the player can end this alliance. Only guild masters see the button for it.</summary>
    bool MayCancel => Guilds.IsAllianceMaster() || IsLeader;

    public void SetExistState(GuildManager.GuildInfo guildInfo)
    {
        SetVisible(StateExistUIKey, true);
        SetVisible(StateNoneUIKey, false);
        Bind(guildInfo, "guildEmblemTexture");
        SetGuildNameLabel($"[Lv.{guildInfo.guildLevel}] {guildInfo.name}");
        SetVisible(BtnCancelAllianceUIKey, Guilds.IsMaster());
    }

    public void SetNoneState()
    {
        SetVisible(StateExistUIKey, false);
        SetVisible(StateNoneUIKey, true);
    }

    public override void Refresh()
    {
        SetVisible(ObjAllianceUIKey, IsLeader);
        SetLook(BtnAllianceUIKey, Guilds.IsAllianceMaster());
        SetLook(BtnCancelAllianceUIKey, MayCancel);
    }

    protected override void OnButton(string key)
    {
        if (key == BtnCancelAllianceUIKey && !MayCancel)
            Toast.Say("UI_Guild_Relation_No_Authority_Alliance_delete");
        else if (key == BtnCancelAllianceUIKey && _btnCooltime.TryStart())
            ConfirmAndSend("Guild_EndAllianceConfirm", ZonePacketHandler.SendGuildCommandAllianceRemove);
        else if (key == BtnAllianceUIKey && Guilds.IsAllianceMaster() && _btnCooltime.TryStart())
            // Makes the guild on this card the leader of the alliance.
            ConfirmAndSend("Guild_MakeLeaderConfirm", ZonePacketHandler.SendGuildCommandRelationMasterDelegate);
    }

    /// <summary>Asks for confirmation, because a wrong click cannot be undone without the other guild.</summary>
    void ConfirmAndSend(string questionKey, Action<long, string?> send)
    {
        var id = _guildID;
        var name = _guildName;
        ConfirmDialog.Confirm(Localization.Format(questionKey, name), () => send(id, name));
    }
}
