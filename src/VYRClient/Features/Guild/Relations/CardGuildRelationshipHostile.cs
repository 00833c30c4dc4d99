/*
 * Shows a hostile guild and lets the player remove it or edit its memo. Set fills the card, and
 * OnButton checks the player's rank before it sends a command or opens the input box.
 */
using Engine;

namespace VYRClient;

/// <summary>A hostile guild, with a memo by the master of the player's guild.</summary>
public class CardGuildRelationshipHostile : CardGuildRelationship
{
    const string BtnRemoveHostileUIKey = "btnRemove", MemoLabelUIKey = "lbl_memo";
    const int LongestMemo = 20;

    public void Set(GuildManager.HostileGuildInfo guildInfo)
    {
        Bind(guildInfo, "tex_emblemIcon");
        SetGuildLevelLabel(guildInfo.guildLevel);
        SetMemoLabel(guildInfo.memo);
        SetVisible(BtnRemoveHostileUIKey, Guilds.IsMaster());
    }

    public override void Refresh() => SetLook(BtnRemoveHostileUIKey, Guilds.IsAllianceMaster());

    /// <summary>
    /// TryStart comes last in each condition, so a click refused for lack of rank does not use up
    /// the cooldown.
    /// </summary>
    protected override void OnButton(string key)
    {
        if (key == BtnRemoveHostileUIKey && !Guilds.IsAllianceMaster())
            Toast.Say("UI_Guild_Relation_No_Authority_Hostility_delete");
        else if (key == BtnRemoveHostileUIKey && _btnCooltime.TryStart())
            ZonePacketHandler.SendGuildCommandHostileRemove(_guildID, _guildName);
        else if (key == "rect_input" && Guilds.IsMaster() && _btnCooltime.TryStart())
            EditMemo(_guildID);
    }

    /// <summary>
    /// The id is a parameter, so the answer still goes to this guild if the card is bound to
    /// another one meanwhile.
    /// </summary>
    void EditMemo(long guildID) => PopUpInputBox.Show(Localization.Get("UI_Guild_Relation_Hostility_memo_popup")!, GetMemo(), LongestMemo,
        memo => OnMemoInput(guildID, memo), Localization.Get("UIConfirm")!, guildID);

    void SetMemoLabel(string? memo) => SetLabel(MemoLabelUIKey, memo);

    string? GetMemo() => GetLabel(MemoLabelUIKey);

    /// <summary>
    /// Line breaks are removed, so the memo is sent as a single line.
    /// </summary>
    static void OnMemoInput(long guildID, string memo) => ZonePacketHandler.SendGuildCommandUpdateHostileMemo(guildID, memo.ReplaceLineEndings(""));
}
