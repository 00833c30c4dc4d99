/*
 * Sends the fountain requests and passes the answers on to the popup, chat, toasts and quest
 * events. SendFountainInfo is answered by grade and history, SendFountainGetReward by the result
 * of a throw or a blessing. The popup may have been closed in the meantime, so each handler looks
 * it up and does without it if there is none. Chat lines, the message for a throw without a win
 * and quest counting do not depend on it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    const string FountainColorTag = "[ecb8fd]";

    public static void SendFountainInfo(eFountainType type) => NetworkManager.Instance.SendPacket(new CS_FountainInfo { type = type });

    public static void SendFountainGetReward(eFountainType fountainType, eFountainRequestType requestType) =>
        NetworkManager.Instance.SendPacket(new CS_FountainGetReward { fountainType = fountainType, requestType = requestType });

    [Packet(3351, typeof(SC_FountainInfo))]
    public void Process_SC_FOUNTAIN_INFO(IPacket packet)
    {
        var recv = (SC_FountainInfo)packet;
        // Evaluated before the popup is looked up, so the result is checked even when no popup
        // exists.
        var isGranted = Succeeded(recv);
        if (UIManager.Find<PopupTreviFountain>() is not { } popup)
            return;
        // The range relies on the order of the enum: each code between these two counts as
        // "fountain not available".
        if (recv.result is >= eCommonResult.InvalidFountainRequestZone and <= eCommonResult.NotInitFountainInfo)
            popup.ReceiveErrorResponse(Localization.Get("UITreviNotAvailable"));
        if (!isGranted)
            return;
        // Lifts the error state first, then replaces the error picture with the grade.
        popup.ReciveSuccess();
        popup.ShowChangeStatus(recv.accumulateCurrency, recv.type);
        popup.ShowHistory(recv.historyList, recv.type);
    }

    [Packet(3353, typeof(SC_FountainGetReward))]
    public void Process_SC_FOUNTAIN_GET_REWARD(IPacket packet)
    {
        if (!Succeeded(packet, out SC_FountainGetReward recv))
            return;
        var isThrow = recv.requestType == eFountainRequestType.CoinThrow;
        // Any one of currency, item or event counts as a win.
        var hasWon = recv.rewardCurrency != 0 || recv.rewardItem.itemId != 0 || recv.rewardEventId != 0;
        if (isThrow)
            ChatManager.Instance.OnFountain_CoinThrow(recv.fountainType);
        else if (recv.requestType == eFountainRequestType.Bless)
            // Adds a line to both the chat window and the HUD's chat.
            ChatManager.Instance.SystemNotifyOnBothWithoutSplit(Localization.Format("FOUNTAIN_get_Buff1", FountainColorTag), eChatType.System);
        // Without a win the shown list stays as it is. A blessing that wins updates the list but
        // plays no effect, since the reward effects belong to throws.
        if (hasWon && recv.historyList.Count > 0 && UIManager.Find<PopupTreviFountain>() is { } popup)
        {
            popup.ShowHistory(recv.historyList, recv.fountainType);
            if (isThrow)
                popup.ShowRewardEffect(recv.fountainType, recv.rewardCurrency, recv.rewardItem.itemId);
        }
        if (isThrow && !hasWon)
            ShowNothingWon(recv.fountainType);
        // Reached by every successful answer, with or without a win.
        CountFountainUse(recv);
    }

    static void ShowNothingWon(eFountainType type)
    {
        if (type == eFountainType.Gold)
            Toast.Say("FOUNTAIN_nothing1", FountainColorTag);
        else if (DataManager.Instance.loaderFountain.configConstant is { } constants)
            Toast.Say("DIA_FOUNTAIN_nothing", ItemUtil.GetItemName(constants.fountainCoinThrowCashRewardItemId));
    }

    static void CountFountainUse(SC_FountainGetReward recv)
    {
        // Other fountain types are not counted, nor is anything while the player's quest events
        // are missing.
        if (recv.fountainType is not (eFountainType.Gold or eFountainType.Cash) || ZonePlayer.OwnRules?.questEvents is not { } events)
            return;
        // The use counts whatever the outcome, and winnings count on top: a throw that wins 500
        // currency and no item raises the use and the currency event.
        events.OnFountainUse(recv.requestType, recv.fountainType);
        if (recv.rewardItem is { itemId: > 0, count: > 0 })
            events.OnFountainGetItem(recv.fountainType);
        if (recv.rewardCurrency > 0)
            events.OnFountainGetCurrency(recv.fountainType);
    }
}
