/*
 * Lets the player pick a new guild emblem. The UIGuildChangeEmblem on the same object holds the
 * list and the selection; the OK button reads that selection, asks for confirmation and then sends
 * the choice to the server.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public class PopupGuildChangeEmblem : UIPopup1
{
    UIGuildChangeEmblem uiChangeEmblem = null!;

    public bool IsCanChange() => uiChangeEmblem.selectecdEmblem != null;
    public void OnBtnClose() => Hide();

    public void OnBtnChange()
    {
        if (!IsCanChange())
            return;
        // Taken before the dialog opens, so the emblem sent is the one named in the question, even
        // if the selection changes or is cleared meanwhile.
        var emblem = uiChangeEmblem.selectecdEmblem!.emblemData!;
        ConfirmDialog.Confirm(Localization.Format("UI_Guild_EmblemChange", Localization.Get(emblem.EmblemName)), () => ResultChangeEmblem(emblem));
    }

    public void ResultChangeEmblem(GuildEmblemData emblem)
    {
        // Only sends the request; the stored guild is not changed here.
        ZonePacketHandler.SendGuildCommand(eGuildCommand.EmblemChoice, ZonePlayer.Instance.PCName, AccountInfo.Instance.charGuId,
            args: null, arg1: emblem.guildEmblemID, arg2: 0);
        Hide();
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            uiChangeEmblem.MakeEmblemScrollView();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            OnBtnChange();
        else if (type == UIEventType.Click && key is ("btn_close" or "btn_cancel"))
            OnBtnClose();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        uiChangeEmblem = UIGuildChangeEmblem.AddTo(this);
    }
}
