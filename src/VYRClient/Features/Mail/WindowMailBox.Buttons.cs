using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowMailBox
{
    const float ClickPause = 0.5f;

    /// <summary>False for <see cref="ClickPause"/> seconds after a click, to ignore double clicks.</summary>
    bool canClick = true;

    /// <summary>Requests the items of the checked mails if <paramref name="type"/> is Select, otherwise of mails in the open tab.</summary>
    public void ReceiveItem(eMailReceiveType type)
    {
        var letters = GetItemReceiveMail(type);
        Box.LettersAskedFor = letters;
        ZonePacketHandler.SendMailRecvItem(letters);
    }

    /// <summary>Asks for confirmation before purchased items are taken.</summary>
    public void ReceiveItemBMCard(eMailReceiveType type)
    {
        UIManager.Delete<PopupResultConfirm>();
        var popup = UIManager.Open<PopupResultConfirm>();
        if (popup == null)
            return;
        popup.SetStatus(type);
        if (type == eMailReceiveType.Select && GetItemReceiveMail(type) is [var only] && Box.GetMailbyIndex(only) is { } mail)
            popup.SetItem(mail.attachedItemId);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || !canClick || !key.StartsWith("btn_", StringComparison.Ordinal))
            return;
        canClick = false;
        Later(ClickPause, () => canClick = true);
        var refusal = key switch
        {
            "btn_receiveItemall" => TakeAll(),
            "btn_receiveitem" => TakeShown(),
            "btn_selectReceive" => TakeChecked(),
            "btn_selectdelete" => AskToDeleteChecked(),
            "btn_maildelete" => DeleteShown(),
            _ => null,
        };
        if (refusal is not null)
            Toast.Say(refusal);
    }

    /// <summary>Returns the ids of the mails to take items from.</summary>
    List<long> GetItemReceiveMail(eMailReceiveType type)
    {
        if (type == eMailReceiveType.Select)
            return [.. Box.listSelectMailIdx];
        var limit = DataManager.Instance.GetConfigConstatant().maxReceiveItemMail;
        if (limit == 0)
            limit = int.MaxValue;
        return [.. listCurrentMail.Where(mail => mail.ConfirmEnclosed()).OrderBy(mail => mail.remainDay).Take(limit).Select(mail => mail.idx)];
    }

    /// <returns>the text key of an error, or null</returns>
    string? TakeAll()
    {
        var hasAnyItem = IsEncloseAllMail();
        if (!hasAnyItem)
            return "UI_Mail_Post_EmptyMail1";
        if (!InventoryManager.instance.IsEnoughBackPackSpace())
            return "UIInventoryLack";
        Take(eMailReceiveType.Total, isPurchase: mailUITab == eMailUIType.BM);
        return null;
    }

    /// <returns>the text key of an error, or null</returns>
    string? TakeChecked()
    {
        if (!Box.IsSelectedMail())
            return "UINoCardSelected";
        Take(eMailReceiveType.Select, isPurchase: mailUITab == eMailUIType.BM);
        return null;
    }

    /// <returns>the text key of an error, or null</returns>
    string? TakeShown()
    {
        if (detailMail is null)
            return "UI_Mail_Post_EmptyMail";
        var hasItem = detailMail.ConfirmEnclosed();
        if (!hasItem)
            return "UIMailHaveNotItem";
        if (!InventoryManager.instance.IsEnoughBackPackSpace())
            return "UIInventoryLack";
        // Unchecks all mails, because the request takes the items of every checked mail.
        Box.RemoveSelectMailData();
        Box.SetSelectMailData(detailMail.idx);
        RefreshUI();
        Take(eMailReceiveType.Select, isPurchase: (eMailType)detailMail.mailType == eMailType.BM);
        return null;
    }

    void Take(eMailReceiveType type, bool isPurchase)
    {
        if (isPurchase)
            ReceiveItemBMCard(type);
        else
            ReceiveItem(type);
    }

    /// <returns>the text key of an error, or null</returns>
    string? DeleteShown()
    {
        if (detailMail is null)
            return "UISocialFriendsNoCardSelected";
        var hasItem = detailMail.ConfirmEnclosed();
        if (hasItem)
            return "UIMailMsgItemAttachedMail";
        Box.SendDeleteMail(detailMail.idx);
        HideDetail();
        return null;
    }

    /// <returns>the text key of an error, or null</returns>
    static string? AskToDeleteChecked()
    {
        if (!Box.IsSelectedMail())
            return "UINoCardSelected";
        ConfirmDialog.Ask("UIConfirm", Localization.Get("UIPostDeleteSelectMail"), DeleteChecked, "UIYes", "UINo");
        return null;
    }

    static void DeleteChecked()
    {
        if (Box.IsEncloseSelectedMail())
            Toast.Say("UIMailMsgItemAttachedMail");
        else if (!Box.IsSelectedMail())
            Toast.Say("UIMailMsgNoMailToErase");
        else
            Box.SendDeleteSelectedMail(Box.listSelectMailIdx);
    }
}
