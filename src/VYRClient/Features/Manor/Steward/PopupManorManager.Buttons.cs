/*
 * Turns clicks in the steward's popup into requests to the server. Each handler runs its checks in
 * a fixed order, and the first one that fails shows its message and ends the click. Those that
 * pass send the request at once or after a confirmation dialog, and delivery adds a number pad for
 * the amount. The checks read the phases and applications from ManorManager, while _manorID, _mode
 * and _npcZID tell which manor and steward the popup stands for.
 */
using System.Collections;
using Engine;
using VYRShareLib;
using static VYRClient.ManorManager;

namespace VYRClient;

// The buttons of the steward's popup.
public partial class PopupManorManager
{
    const string BtnCloseEventUIKey = "btn_exit", BtnRequestToManor = "btn_manorBattleRequest", BtnGiveUpRequestBattleEventUIKey = "btn_manorBattleGiveUp",
        BtnDeliverEventUIKey = "btn_deliver", BtnEnterToManorEventUIKey = "btn_manorInfo_enter";

    const float CounterDelay = 0.1f, SecondsUntilClose = 1;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case BtnCloseEventUIKey: Close(); break;
            case BtnGiveUpRequestBattleEventUIKey: GiveUp(); break;
            case BtnRequestToManor: Apply(); break;
            case BtnDeliverEventUIKey: Deliver(); break;
            case BtnEnterToManorEventUIKey: Enter(); break;
        }
    }

    static void ShowMessageOfNotRequestPeriod()
    {
        var period = Manors.battleRequestPeriod;
        Toast.Say("UIManor_NotAvailableMsg", NameOf(period.beginDayOfWeek), Hour(period.beginTime), NameOf(period.endDayOfWeek), Hour(period.endTime));
    }

    /// <summary>
    /// Prints only hours and minutes with leading zeros, such as 09:05. Whole days would be
    /// dropped, but the weekday is shown separately.
    /// </summary>
    static string Hour(TimeSpan time) => $"{time:hh\\:mm}";

    static IEnumerator After(float seconds, Action act)
    {
        yield return Waiters.Seconds(seconds);
        act();
    }

    /// <summary>Returns the manor's row. If the manor is disabled, shows a message and returns null.</summary>
    ManorData? GetEnabledManor()
    {
        var row = Row;
        // A missing row passes this test and is returned as null without a message, so callers
        // must check for null either way.
        if (row is { isEnable: 0 })
        {
            Toast.Say("UI_Manor_Use_Error");
            return null;
        }
        return row;
    }

    void Apply()
    {
        var row = GetEnabledManor();
        if (row is null)
            return;
        var level = MyGuild?.level ?? 0;
        // Tests rank and level before the period, so a member who may not apply learns that first.
        // At level 3 with 5 required, the level message appears even outside the period.
        if (!GuildManager.instance.IsMaster())
            Toast.Say("UIManor_GMasterApplyMsg");
        else if (level < row.guildLevel)
            Toast.Say("UIManor_GuildLevelMsg", level, row.guildLevel);
        else if (!Manors.isBattleRequestPeriod)
            ShowMessageOfNotRequestPeriod();
        else if (Manors.TryGetMyEntryManor(out _))
            Toast.Say("UIManor_AnotherManorMsg");
        else
            RequestToServer.SendBattleRequest(_manorID);
    }

    void GiveUp()
    {
        // Copied so that the confirmation cancels the application for the manor shown at the
        // click, even if the popup's manor changes while the dialog is open.
        var manorID = _manorID;
        if (!GuildManager.instance.IsMaster())
            Toast.Say("UI_GuildBattle_NoMaster");
        else if (IsOwner)
            Manors.ProcessGiveUpOwnedManor();
        else if (!Manors.isBattleRequestPeriod)
            Toast.Say("UIManor_ApplyPeriodErrorMsg");
        else if (!Manors.IsBattleRequested(manorID))
            Toast.Say("UIManor_ApplyErrorMsg");
        else
        {
            // Asks whether to withdraw the application. UIManor_DeliveredManorErrorMsg has this text, despite its key.
            ConfirmDialog.Ask("UIManor_GiveUpApplying", Localization.Get("UIManor_DeliveredManorErrorMsg"), () => RequestToServer.SendCancelBattleRequest(manorID),
                "UIManor_GiveUp", "UIManor_Cancel");
        }
    }

    void Deliver()
    {
        if (GetEnabledManor() is null)
            return;
        if (Manors.IsBattleEnterTime(_manorID))
            Toast.Say("UIManor_AlreadBattleMsg");
        else if (!Manors.isBattleRequestPeriod)
            ShowMessageOfNotRequestPeriod();
        else if (!Manors.TryGetMyEntryManor(out var applied) || applied != _manorID)
            Toast.Say("UIManor_DeliverErrorMsg", _manorID, applied);
        else
            ConfirmDialog.Ask("UIManor_Delivery", Localization.Get("UIManor_DeliverItemMsg"), ShowCounterSoon, "UIManor_Delivery", "UIManor_Cancel");

        // Opens the number pad after the confirmation dialog has closed.
        void ShowCounterSoon()
        {
            // The popup may have been closed or replaced while the dialog was open, and the pad
            // belongs only to the one that asked.
            if (GetShowingUI() == this)
                StartCoroutine(After(CounterDelay, ShowDeliverGoodsCounter));
        }
    }

    void ShowDeliverGoodsCounter()
    {
        InventoryManager.instance.GetItem_ByItemId(Row?.itemId ?? 0, out var stacks);
        // Only the first stack is used, even if the goods fill several. The pattern also fails for
        // a null or empty list.
        if (stacks is not [{ count: > 0, mId: >= 0 } goods, ..])
        {
            Toast.Say("UIManor_EmptyItemErrorMsg");
            return;
        }
        PopupNumberPad.ShowPad(goods.count, count =>
        {
            // Choosing 0 in the pad sends nothing and shows a message instead.
            if (count < 1)
                Toast.Say("UIManor_DelverItemErrorMsg");
            else
                // Delivers the goods to the manor by using them as an item.
                ZonePacketHandler.SendItemUse(goods.mId, targetzId: 0, count, is_auto_use: false);
        });
    }

    void Enter()
    {
        var row = GetEnabledManor();
        if (row is null)
            return;
        var reason = ReasonNotToEnter();
        if (reason is not null)
        {
            Toast.Say(reason);
            return;
        }
        RequestToZoneMove(row);
    }

    /// <summary>
    /// Returns the message key of the first obstacle, or null if entry is allowed. The phases are
    /// tested in turn and the first active one decides alone: in the application and ready phases
    /// only the owner may enter, in the entry phase only those for whom IsBattleJoin is true, owner
    /// or not.
    /// </summary>
    string? ReasonNotToEnter()
    {
        if (Manors.isBattleRequestPeriod)
            return IsOwner ? null : "UIManor_EnterApplyMSg";
        if (Manors.IsBattleReadyTime(_manorID))
            return IsOwner ? null : "UIManor_EnterReadyMsg";
        if (Manors.IsBattleEnterTime(_manorID))
            return Manors.IsBattleJoin(_manorID) ? null : "UIManor_EnterBattleErrorMsg";
        // Rejects parties shortly after the battle event, while _mode is still ManorBattleEnter.
        if (_mode == Mode.ManorBattleEnter && PartyManager.Instance.IsParty)
            return "UIManor_EnterPartyErrorMsg";
        // Outside all phases, the manor is open only to its owner.
        return IsOwner ? null : "UIManor_EnterOwnerErrorMsg";
    }

    void RequestToZoneMove(ManorData row)
    {
        // In battle mode the move goes through the steward itself, so it needs the NPC's zone id
        // rather than a dungeon group.
        if (_mode == Mode.ManorBattleEnter)
            ZoneUtil.SendZoneMove(eZoneMoveType.NpcInZone, _npcZID);
        else if (DataManager.Instance.loaderZoneSetting.GetTimeGroupDataByZoneId(row.zoneId) is { } group)
            // Enters the manor like a dungeon with a time limit.
            ZoneUtil.SendZoneMove(eZoneMoveType.ToTimeNpc, group.dungeonGroupId);
        else
            return;
        // Reached only after a move was sent. Without a time group for the zone, the method has
        // already returned and the popup stays open.
        _requestedZoneMove = true;
        StartCoroutine(After(SecondsUntilClose, Close));
    }
}
