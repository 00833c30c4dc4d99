/*
 * Lets the player give a guild member another position or hand over the guild. The caller supplies
 * the member through SetMemberInfo; a position toggle then stores selectedPosition and colours the
 * list of rights. The OK button takes one of two paths: Master goes through IsCanMasterAppoint,
 * other positions through IsCanChangePos, which also determines the command to send. Either path
 * asks for confirmation before it sends the command and hides the popup.
 */
using Engine;
using VYRShareLib;
using static VYRShareLib.eGuildMemberPosition;

namespace VYRClient;

/// <summary>Changes a member's position, or makes the member guild master. Shows the rights of the selected position.</summary>
public class PopupGuildChangePosition : UIPopup1
{
    /// <summary>
    /// The order fixes the toggle keys, see ToggleOf, so it has to follow the numbering of the
    /// buttons in the UI.
    /// </summary>
    static readonly eGuildMemberPosition[] guildPositionList = [Master, ViceMaster, Manager, Member];
    static readonly Color Granted = UIAssist.HexToColor("#B2BBF9FF"), Denied = UIAssist.HexToColor("#787878FF");

    /// <summary>For each label, a function that returns 1 if a position has the right that the label names.</summary>
    static readonly Func<GuildMemberData, int>[] Rights =
    [
        // Uses row.level for the master's rights, because it is 1 only for the master.
        row => row.level, row => row.useNotice, row => row.useNotice, row => row.guildDissolution,
        row => row.subMasterChange | row.managerChange | row.memberChange, row => row.guildPermit, row => row.level, row => row.useChat,
        row => row.guildSecession, row => row.guildInvitation, row => row.level, row => row.level, row => row.level, row => row.guildMemberMove,
    ];

    eGuildMemberPosition selectedPosition;
    /// <summary>
    /// Starts as an empty member, so the fields can be read before SetMemberInfo;
    /// IsCanMasterAppoint rejects its missing name.
    /// </summary>
    GuildMember stMember = new();

    static GuildManager Guilds => GuildManager.instance;

    public static string GetPosName(eGuildMemberPosition position) => GuildUtil.GetGuildMemberPositionName(position);

    public void SetMemberInfo(GuildMember member)
    {
        stMember = member;
        foreach (var look in (string[])["off", "on"])
        {
            SetVisible($"lbl_guildmaster_{look}1", member.Position != Master);
            SetVisible($"lbl_guildmaster_{look}2", member.Position == Master);
        }
        // A position outside the list has no toggle, so its key must not be built; the toggles
        // then stay as they were.
        if (guildPositionList.Contains(member.Position))
            SetToggle(ToggleOf(member.Position), true);
        RefreshMyinfo();
    }

    public bool IsCanChangePos(eGuildMemberPosition position, bool isShowMessage, out eGuildCommand cmd)
    {
        var limits = DataManager.Instance.GetConfigConstatant();
        // Looks the player up by name in the member list; if the name is absent, the rank counts
        // as 0.
        var own = (eGuildMemberPosition)(Guilds.MyGuildMemberList.GetValueOrDefault(ZonePlayer.Instance.PCName)?.memberRank ?? 0);
        var holders = Guilds.GetMemberCount((int)position);
        // The checks stop at the first failure, and that one supplies the text in why. A limit
        // counts the present holders: with a limit of 3 and 3 managers, 3 < 3 fails and a fourth
        // is refused.
        var isAllowed = Checks.Allows(position is not (None or Master), "UIGuildMsgManagerDepromotionUnable", out var why)
            && Checks.Allows(position != stMember.Position, "UIGuildMsgUnabletoPromoteCurrentRoll", out why)
            && Checks.Allows(position != Manager || holders < limits.maxGuildManagerCount, "UIGuildMsgManagerLimited", out why, limits.maxGuildManagerCount)
            && Checks.Allows(position != ViceMaster || holders < limits.maxGuildViceMasterCount, "UIGuildMsgViceManagerLimited", out why, limits.maxGuildViceMasterCount);
        // Set before the early return, so a refused change hands the caller None.
        cmd = eGuildCommand.None;
        if (!Checks.PassesOrToasts(isAllowed, isShowMessage ? why : ""))
            return false;
        // The command depends on the player's own position, the member's present one and the new
        // one; None means that the player may not make this change.
        cmd = GuildUtil.GetChangePositionCommand(own, stMember.Position, position);
        // Shows a toast if the player may not make this change, even if isShowMessage is false.
        if (cmd == eGuildCommand.None)
            Toast.Say("UIGuildMsgNoAuthorityPromotion");
        return cmd != eGuildCommand.None;
    }

    public bool IsCanMasterAppoint(bool isShowMessage)
    {
        // Tests the name first, so that without a member the player is asked to select one instead
        // of seeing a message about rank or level.
        var isAllowed = Checks.Allows(!string.IsNullOrEmpty(stMember.charName), "UIGuildMsgSelectHandOverMember", out var why)
            && Guilds.IsCanMasterAppoint(stMember.memberRank, stMember.level, out why);
        return Checks.PassesOrToasts(isAllowed, isShowMessage ? why : ""); // an empty text shows no toast
    }

    public void RefreshAuthorityInfo(eGuildMemberPosition position)
    {
        var row = DataManager.Instance.GetGuildMemberData((int)position);
        // The place in Rights decides the label: the first function colours lbl_authority1, the
        // fourteenth lbl_authority14. Inserting one shifts all labels after it. A position without
        // a data row shows each right as denied.
        foreach (var (i, right) in Rights.Index())
            SetLabelColor($"lbl_authority{i + 1}", row is not null && right(row) == 1 ? Granted : Denied);
    }

    /// <summary>Shows the member whose position the popup changes.</summary>
    public void RefreshMyinfo()
    {
        SetSprite("spr_classicon", CharacterUtil.GetCharacterClassSprite(stMember.characterId));
        SetLabel("lbl_class", CharacterUtil.GetCharacterClassToString(stMember.characterId));
        SetLabel("lbl_level", $"Lv.{stMember.level}");
        SetLabel("lbl_name", stMember.charName);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Turns events other than clicks into null, which matches no case.
        switch (type == UIEventType.Click ? key : null)
        {
            case "btn_close" or "btn_cancel": Hide(); break;
            // Must stand before the plain btn_ok case, which would otherwise take this click too.
            case "btn_ok" when selectedPosition == Master: OnBtnMasterAppoint(); break;
            case "btn_ok": OnBtnChange(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        foreach (var position in guildPositionList)
            OnToggleOn(ToggleOf(position), () => OnToggle(position));
    }

    /// <summary>
    /// Builds the key from the place in the list, counted from 1: Master gives btn_changePos1 and
    /// Member btn_changePos4. An unlisted position would give 0.
    /// </summary>
    static string ToggleOf(eGuildMemberPosition position) => $"btn_changePos{Array.IndexOf(guildPositionList, position) + 1}";

    void OnToggle(eGuildMemberPosition position)
    {
        selectedPosition = position;
        RefreshAuthorityInfo(position);
    }

    void OnBtnChange()
    {
        // Keeps the member in a local, so the confirmed command goes to the one the question was
        // about, even if SetMemberInfo runs while the dialog is open.
        var target = stMember;
        if (IsCanChangePos(selectedPosition, isShowMessage: true, out var cmd))
            ConfirmDialog.Ask("UI_Guild_MemberInfo_PositionManage1", Localization.Format("UIGuildMsgPromotionConfirm", GetPosName(selectedPosition)), () => OnResult(target, cmd));
    }

    /// <summary>Loads the member list again, and changes the member's position unless the member has left the guild.</summary>
    void OnResult(GuildMember target, eGuildCommand cmd)
    {
        // The check waits for the reloaded list, because the old one could still contain a member
        // who has left.
        Guilds.RequestGuildMemberList(() =>
        {
            if (Guilds.IsMyGuildMember(target.charName))
                ZonePacketHandler.SendGuildCommand(cmd, target.charName, target.charGuId);
        });
        // Stands outside the callback, so the popup closes whether or not the command is sent.
        Hide();
    }

    void OnBtnMasterAppoint()
    {
        var target = stMember;
        if (IsCanMasterAppoint(isShowMessage: true))
            ConfirmDialog.Confirm(Localization.Format("UIGuildMsgHandOverConfirm", target.charName), () => OnResultMasterAppoint(target));
    }

    /// <summary>Requests to make a member the guild master, after the player has confirmed it.</summary>
    void OnResultMasterAppoint(GuildMember target)
    {
        ZonePacketHandler.SendGuildCommand(eGuildCommand.MasterDelegate, target.charName, target.charGuId);
        // Switches the management window to the guild info tab if Find returns one; otherwise only
        // the popup closes.
        if (UIManager.Find<WindowGuildManage>() is { } window)
            window.OnChangeToggle((int)WindowGuildManage.eGuildManageTab.GuildInfo);
        Hide();
    }
}
