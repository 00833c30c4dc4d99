/*
 * Fills the guild's info page and sends the commands that start from it. RefreshGuildInfo draws
 * the guild's record or empties it, then restarts the coroutine that keeps the daily check-in
 * current. Button clicks go through OnUIEvent_GuildInfo to methods that check the player's rights,
 * ask for confirmation or text where needed, and send through SendAsMe. The page depends on
 * member_me, which ChangeInfoTab loads before it refreshes the page.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The info page: the guild's level, members, texts and manor, and today's check-ins.
public partial class WindowGuildManage
{
    /// <summary>
    /// Passed to the input box as the limit for the typed text.
    /// </summary>
    const int LongestNotice = 90, LongestIntroduction = 60;

    /// <summary>Seconds to wait after the daily reset, to give the server time to begin the new day.</summary>
    const double SecondsAfterReset = 9;

    /// <summary>
    /// RefreshGuildInfo empties these when the player is in no guild, so that the record of a
    /// former guild does not stay on the page.
    /// </summary>
    static readonly string[] RecordLabels =
        ["lbl_guildmastername1", "lbl_guildlevel1", "lbl_memebercount1", "lbl_ranking1", "lbl_desc1", "lbl_notice1", "lbl_manorName1", "lbl_manorDeliver1"];

    /// <summary>
    /// Must not become readonly: Clear assigns to the struct itself, and on a readonly field it
    /// would change only a temporary copy.
    /// </summary>
    ManorInfo _manorInfo;
    Coroutine? _coAttendGuild;

    /// <summary>
    /// False while member_me is not loaded, so the check-in button stays disabled and
    /// OnBtnAttendGuild sends nothing.
    /// </summary>
    bool MayAttend => member_me is not null && !GuildUtil.IsToday(member_me.lastAttendDate);

    public void DidGiveUpOwnedManor() => UpdateManorInfo();

    public void UpdateManorInfo()
    {
        // Also turns the name from null into "" on the first call, which the Length test below
        // relies on when the guild owns no manor.
        _manorInfo.Clear();
        var manor = ManorManager.instance.GetMyOwnManorData();
        if (manor is not null)
            _manorInfo.ownedManorName = Localization.Get(manor.title)!;
        _manorInfo.deliveryGoodsCount = Guilds.MyGuild?.deliveryPoint ?? 0;
        SetLabel("lbl_manorName1", _manorInfo.ownedManorName.Length > 0 ? _manorInfo.ownedManorName : Localization.Get("UI_Guild_GuildInfo_GuildManer2"));
        SetLabel("lbl_manorDeliver1", _manorInfo.deliveryGoodsCount.ToStringCurrency());
        // Giving up a manor is offered only to the master, and only while there is one to give up.
        SetVisible(BtnManorGiveUpUIEventKey, Guilds.IsMaster() && manor is not null);
    }

    /// <summary>
    /// Returns the share of the next level's cost that is already paid. With 1500 points in total,
    /// 1000 accumulated at the current level and a cost of 2000 for the next, it is 500 / 2000 =
    /// 0.25, shown as 25.00%. Gives 0 if either level row is missing, as after the last level, or
    /// if the cost is 0, which would otherwise divide by zero.
    /// </summary>
    static float ProgressOf(Guild guild)
    {
        var level = guild.levelData;
        var next = DataManager.Instance.GetGuildLevelData(guild.level + 1);
        if (level is null || next is null || next.contribute == 0)
            return 0;
        return (float)((double)(guild.contributePoint - level.accumContribute) / next.contribute);
    }

    void RefreshGuildInfo()
    {
        if (Guilds.IsJoinedGuild())
        {
            ShowRecord(Guilds.MyGuild);
            ShowAdmission(isOpenToAll: Guilds.MyGuild.joinAcceptType == 1);
        }
        else
        {
            foreach (var key in RecordLabels)
                SetLabel(key, "");
        }
        SetVisible("obj_guildattend", Guilds.IsJoinedGuild());
        // Stops the loop from an earlier refresh first; otherwise each refresh would add another
        // one that updates the same labels.
        HudUtil.Stop(ref _coAttendGuild);
        // Updates the daily check-in every second while the window is visible.
        if (Object.ActiveInHierarchy)
            _coAttendGuild = StartCoroutine(coGuildAttendInfo());
    }

    void ShowRecord(Guild guild)
    {
        // Only selects the hint for an empty text: players who may edit it see a different one
        // from those who can only read it.
        var mayEdit = Guilds.IsCanEditNotice(out _);
        SetLabel("lbl_guildlevel1", $"[Lv.{guild.level}]");
        SetLabel("lbl_guildname1", guild.name);
        SetProgressBar("pgr_expBar", ProgressOf(guild));
        // The invariant culture keeps a point as the decimal separator, whatever the player's
        // system language is.
        SetLabel("lbl_exppercent", FormattableString.Invariant($"{ProgressOf(guild) * 100:0.00}%"));
        this.ShowEmblem("tex_emblemIcon", guild.emblemId);
        // Rank 0 stands for a guild without a rank and is shown as a dash.
        SetLabel("lbl_ranking1", guild.rank != 0 ? Localization.Format("UIRankingDisplayForm1", guild.rank) : "-");
        SetLabel("lbl_guildmastername1", guild.masterName);
        SetLabel("lbl_guildlevel1_2", $"{guild.level}");
        if (guild.levelData is { } level)
            SetLabel("lbl_memebercount1", $"{guild.memberCount}/{level.maxGuildMemberNum}");
        UpdateManorInfo();
        ShowText("lbl_desc1", guild.introduce, mayEdit ? "UI_Guild_GuildManage_GuildIntroduce3" : "UI_Guild_GuildInfo_GuildIntroduce2");
        ShowText("lbl_notice1", guild.notice, mayEdit ? "UI_Guild_GuildManage_GuildNotice3" : "UI_Guild_GuildInfo_GuildNotice2");
    }

    /// <summary>
    /// Replaces an empty text with a slightly transparent hint. The alpha is set in both cases,
    /// because a real text may follow a hint in the same label.
    /// </summary>
    void ShowText(string key, string? text, string emptyKey)
    {
        var isEmpty = string.IsNullOrEmpty(text);
        SetLabel(key, isEmpty ? Localization.Get(emptyKey) : text);
        SetWidgetAlpha(key, isEmpty ? 0.85f : 1);
    }

    /// <summary>
    /// Players who may change the setting get the switch, the others a line of text about the same
    /// setting.
    /// </summary>
    void ShowAdmission(bool isOpenToAll)
    {
        var maySwitch = Guilds.IsCanAutoJoinPermit(out _);
        SetVisible("obj_autojoin", maySwitch);
        SetVisible("obj_autojoin_on", isOpenToAll);
        SetVisible("obj_autojoin_off", !isOpenToAll);
        SetVisible("lbl_autojoin_info", !maySwitch);
        SetLabel("lbl_autojoin_info", Localization.Get(isOpenToAll ? "UI_Guild_GuildManage_GuildMember2" : "UI_Guild_GuildManage_GuildMember1"));
    }

    /// <summary>
    /// Receives the window's clicks whichever page is shown, so these keys must not be reused on
    /// another page.
    /// </summary>
    void OnUIEvent_GuildInfo(string key)
    {
        switch (key)
        {
            case "btn_autojoin_on" or "btn_autojoin_off": ToggleAutoJoin(); break;
            case "btn_leave1": AskToLeave(); break;
            case "btn_dissolution1": AskToDissolve(); break;
            case "btn_notice1": Edit(eGuildCommand.Notice, "UIGuildAnnouncement", Guilds.MyGuild?.notice, LongestNotice); break;
            case "btn_editintro1": Edit(eGuildCommand.Introduce, "UI_Guild_GuildIntroduce_Title", Guilds.MyGuild?.introduce, LongestIntroduction); break;
            case "btn_emblemChange1": UIManager.Open<PopupGuildChangeEmblem>(); break;
            case "btn_attendcheck": OnBtnAttendGuild(); break;
            case "btn_attendreward": OnBtnAttendReward(); break;
            case BtnManorGiveUpUIEventKey: ManorManager.instance.ProcessGiveUpOwnedManor(); break;
        }
    }

    /// <summary>
    /// Both buttons send the same command, which carries no target state; it asks for a change from
    /// whatever the setting is now.
    /// </summary>
    void ToggleAutoJoin()
    {
        if (Checks.PassesOrToasts(Guilds.IsCanAutoJoinPermit(out var why), why))
            SendAsMe(eGuildCommand.ToggleAutoJoin);
    }

    /// <summary>
    /// Only sends the command after the confirmation. The farewell toast and the closing of the
    /// window are in Secession, and for a dissolved guild in Dissolution.
    /// </summary>
    void AskToLeave()
    {
        if (Checks.PassesOrToasts(Guilds.IsCanSecession(out var why), why))
            ConfirmDialog.Confirm(Localization.Get("UIGuildMsgQuitGuildConfirm"), () => SendAsMe(eGuildCommand.Secession));
    }

    void AskToDissolve()
    {
        if (Checks.PassesOrToasts(Guilds.IsCanDissolution(out var why), why))
            ConfirmDialog.Confirm(Localization.Get("UI_Guild_GuildLeave_Text"), () => SendAsMe(eGuildCommand.Dissolution));
    }

    /// <summary>
    /// The notice and the introduction share one right, IsCanEditNotice. Nothing is sent until the
    /// player confirms the input box.
    /// </summary>
    void Edit(eGuildCommand command, string titleKey, string? text, int limit)
    {
        if (Checks.PassesOrToasts(Guilds.IsCanEditNotice(out var why), why))
            PopUpInputBox.Show(Localization.Get(titleKey)!, text, limit, typed => SendAsMe(command, typed), Localization.Get("UIConfirm")!);
    }

    /// <summary>
    /// Reads member_me when the dialog is confirmed, not when it opens. If it has become null by
    /// then, the command is dropped without a message.
    /// </summary>
    void SendAsMe(eGuildCommand command, string? text = null)
    {
        if (member_me is not null)
            Send(command, member_me.charName, member_me.charGuId, text);
    }

    void OnBtnAttendReward() => UIManager.Open<PopupCheckattendReward>();

    void OnBtnAttendGuild()
    {
        // Tests again, because the loop updates the buttons only once a second and the enabled one
        // can still be visible just after a check-in.
        if (MayAttend)
            SendAsMe(eGuildCommand.Attend);
    }

    /// <summary>
    /// Counts down to the daily reset and ends by itself when the player's member data or guild is
    /// gone; RefreshGuildInfo starts it again.
    /// </summary>
    IEnumerator coGuildAttendInfo()
    {
        var end = UIUtil.TodayContentsEndTime();
        var hasAsked = false;
        // Reads MyGuild again every second, because messages from the server replace the object.
        while (member_me is not null && Guilds.MyGuild is { } guild)
        {
            var left = end - GameManager.Instance.GetServerLocalTime();
            SetVisible("btn_attendcheck", MayAttend);
            SetVisible("btn_attendcheck_disable", !MayAttend);
            SetLabel("lbl_attendcount", Localization.Format("guildDailyAttend_1", guild.attendCount, guild.memberCount));
            SetLabel("lbl_attendtime", Localization.Format("guildDailyAttend_2", TimeText.Units(left)));
            // With a reset at 00:00:00, the remaining time reaches -9 seconds at 00:00:09 and the
            // member list is requested once. hasAsked blocks further requests each second until
            // the reply, which also moves the end to the new day.
            if (!hasAsked && left.TotalSeconds <= -SecondsAfterReset)
            {
                hasAsked = true;
                ZonePacketHandler.SendGetGuildMemberList(_ =>
                {
                    end = UIUtil.TodayContentsEndTime();
                    hasAsked = false;
                });
            }
            yield return Waiters.Seconds(1);
        }
    }

    record struct ManorInfo(string ownedManorName, long deliveryGoodsCount)
    {
        /// <summary>
        /// Uses "" for the name, because the struct's default value would leave it null.
        /// </summary>
        public void Clear() => this = new("", 0);
    }
}
