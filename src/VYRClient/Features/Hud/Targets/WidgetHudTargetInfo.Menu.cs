using Engine;
using VYRShareLib;

namespace VYRClient;

// The menu below the target's frame, with actions for another player such as whisper, invite and trade.
public partial class WidgetHudTargetInfo
{
    public enum eExpandAction { DetailInfo, Whisper, PartyInvite, FriendInvite, Trade, Block }

    /// <summary>Whether the menu allows more than party invitations. False in a siege, where players are anonymous.</summary>
    public static bool IsContentsOn(bool bShowMsg)
    {
        if (!SiegeManager.instance.IsSiegeTimeCurrentZone)
            return true;
        if (bShowMsg)
            Toast.Say("UI_Siege_anonymous_not_use");
        return false;
    }

    /// <summary>Opens the menu, or closes it if it is open.</summary>
    /// <param name="forceInVisible">true to close the menu in any case, false to open or close it</param>
    public void ShowTargetExpandMenu(bool forceInVisible)
    {
        if (zccRef.Get() is not { } target || !target.GetCharacterAi().IsUser())
        {
            SetVisible("obj_expand", false);
            return;
        }
        SetVisible("obj_expand", !forceInVisible && !GetVisible("obj_expand"));
        SetVisible("btn_trade", !GameConfig.IsAge15);
        GetUIEventObjectMust<Grid>("obj_grid_expand").Reposition();
        if (GuildManager.instance.IsJoinedGuild() && !GuildManager.instance.IsHaveGuildMemberList())
            ZonePacketHandler.SendGetGuildMemberList();
        RefreshBlackListUILabel();
    }

    public void RefreshBlackListUILabel()
    {
        if (zccRef.Get() is { } target)
            SetLabelFromLocalize("lbl_black", CommunityManager.Instance.IsBlackList(target.GetCharacterAi().GetName()) ? "UIChatFilterOffButton" : "UIChatFilterOnButton");
    }

    public void ExpandAction(eExpandAction action, string name, string displayName, long charGuId, int charLevel)
    {
        // Allows only party invitations in a siege, where IsContentsOn is false.
        if (action != eExpandAction.PartyInvite && !IsContentsOn(bShowMsg: true))
            return;
        switch (action)
        {
            case eExpandAction.DetailInfo: OnBtnCharacterDetailInfo(name, charGuId); break;
            case eExpandAction.Whisper when UIManager.Open<WidgetHudChatExpand>() is { } chat:
                chat.SetWhisperTarget(name, charGuId);
                break;
            case eExpandAction.PartyInvite: PartyManager.Instance.SendPartyInvite(displayName, name, charGuId); break;
            case eExpandAction.FriendInvite: CommunityManager.Instance.RequestFriend(eFriendType.Friend, name, charGuId); break;
            case eExpandAction.Trade: AskForTrade(name, charGuId, charLevel); break;
            case eExpandAction.Block: CommunityManager.Instance.ToggleBlock(name, charGuId); break;
        }
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "obj_target": ShowTargetExpandMenu(forceInVisible: false); break; // opens or closes the menu
            case "btn_detailinfo": OnBtnExpandAction(eExpandAction.DetailInfo); break;
            case "btn_whisper": OnBtnExpandAction(eExpandAction.Whisper); break;
            case "btn_partyinvite": OnBtnExpandAction(eExpandAction.PartyInvite); break;
            case "btn_friendinvite": OnBtnExpandAction(eExpandAction.FriendInvite); break;
            // Rejects trades in the edition for age 15.
            case "btn_trade" when GameConfig.IsAge15: Toast.Say("UIInvalidOption"); break;
            case "btn_trade": OnBtnExpandAction(eExpandAction.Trade); break;
            case "btn_black": OnBtnExpandAction(eExpandAction.Block); break;
        }
    }

    static void OnBtnCharacterDetailInfo(string name, long charGuId) => ZonePacketHandler.SendCommunityCharacterInfo(name, charGuId);

    void OnBtnExpandAction(eExpandAction action)
    {
        if (zccRef.Get() is { } target && target.GetCharacterAi().IsUser())
        {
            var ai = target.GetCharacterAi();
            ExpandAction(action, ai.GetName() ?? "", target.GetCustomName() ?? "", ai.charGuId, ai.level);
        }
        ShowTargetExpandMenu(forceInVisible: true); // closes the menu
        // Clears the target, so that the attack key does not aim at this player.
        ZonePlayer.Instance.Pick(null, isAuto: false, isInteraction: false);
    }

    void AskForTrade(string name, long charGuId, int charLevel)
    {
        var leastLevel = DataManager.Instance.GetConfigConstatant().Tradeunlocklevel;
        if (ZonePlayer.Instance.PCLevel < leastLevel)
            Toast.Say("UI_TradeUnlock_levelinfo_me", leastLevel);
        else if (charLevel < leastLevel)
            Toast.Say("UI_TradeUnlock_levelinfo_you");
        else
            OnBtnTradeRequest(name, charGuId);
    }

    void OnBtnTradeRequest(string name, long charGuId)
    {
        if (zccRef.Get() == null)
            return;
        if (UIManager.IsShown<PopupTradeAlarm>())
            Toast.Say("UI_Trade_RequestTrade3");
        else if (PopupTrade.IsCanTrade(name, out var refusal))
            ZonePacketHandler.SendItemTradeReq(name, charGuId);
        else
            Toast.Show(refusal);
    }
}
