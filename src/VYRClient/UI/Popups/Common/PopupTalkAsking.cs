/*
 * Asks the player to accept or refuse what an NPC says, and passes the answer to a callback.
 * CreateAskingUI queues the popup through PopUpCommon, fills it and shows it. Accept answers Ok;
 * refusing, closing and the back key answer Cancel.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A question during a dialogue with an NPC.</summary>
public class PopupTalkAsking : PopUpCommon
{
    PopUpMessageBox.ResultDelegate? resultCallBack;

    /// <param name="callBack">runs with the answer, or with Cancel if the popup closes unanswered</param>
    public static void CreateAskingUI(NPCTalkTriggerData? talkData, PopUpMessageBox.ResultDelegate? callBack)
    {
        var popup = CreateUI<PopupTalkAsking>();
        if (popup == null)
            return;
        // Must come before Show, which sizes the background by the number of cards.
        popup.SetTalkData(talkData, callBack);
        popup.Show();
    }

    public void SetTalkData(NPCTalkTriggerData? talkData, PopUpMessageBox.ResultDelegate? callBack)
    {
        resultCallBack = callBack;
        // Captures the parameter and not the field, so this question still reports to its own
        // callback after a later call has replaced the field.
        question.Ask(ifUnanswered: () => callBack?.Invoke(PopUpMessageBox.ePopupResult.Cancel, null));
        if (talkData is null)
            return;
        var message = talkData.message ?? "";
        // Without a speaker the message itself becomes the title, and also appears in the card.
        SetTitle(talkData.title is { Length: > 0 } speaker ? speaker : message);
        SetCancelButton("UIsystemMsgRefusal", localize: true);
        SetAcceptButton("UIsystemMsgAccept", localize: true);
        var card = AddCard<CommonImageTextCard>();
        if (card == null)
            return;
        card.SetCardText(message);
        card.SetCardTexture(talkData.portraitSmallTexture);
    }

    /// <summary>Has no effect: <see cref="SetTalkData"/> sets the buttons.</summary>
    [PublicAPI] public void SetAskingButton() { }

    public override void OnAccept() => Answer(PopUpMessageBox.ePopupResult.Ok);
    public override void OnClose() => Answer(PopUpMessageBox.ePopupResult.Cancel);
    public override void OnCancel() => OnClose();

    void Answer(PopUpMessageBox.ePopupResult result)
    {
        // The callback receives this popup and may ask the next question in it; the popup is then
        // kept instead of deleted.
        var hasAskedAgain = question.Answer(() => resultCallBack?.Invoke(result, this));
        if (!hasAskedAgain)
            UIManager.Instance.DeleteUI(ID);
    }
}
