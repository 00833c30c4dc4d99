using Engine;

namespace VYRClient;

/// <summary>A mail in the list, with its check box.</summary>
public class ListCardMail : UIReuseCard
{
    public enum eMailEventKey { MailType, Title, DueDate }

    const int ShortTitle = 12;

    /// <summary>List positions of the current and the previous mail; -1 for none.</summary>
    int idx = -1, beforeIndex = -1;

    public bool Checked { get; private set; }
    public MailClient? MAIL => MailManager.Instance.GetMailbyOrderIndex(idx);

    /// <summary>The card's mail, or else the mail at the card's previous position.</summary>
    public MailClient? Before_MAIL => MAIL ?? MailManager.Instance.GetMailbyOrderIndex(beforeIndex);

    [PublicAPI] public static string? CutMailTitle(string? title) => title is { Length: >= ShortTitle } ? $"{title[..ShortTitle]}..." : title;

    public static string GetEventKey(eMailEventKey label) =>
        label switch { eMailEventKey.MailType => "lbl_mailtype", eMailEventKey.Title => "lbl_title", eMailEventKey.DueDate => "lbl_maillimittime", _ => "" };

    public override void SetData(int index)
    {
        beforeIndex = idx;
        idx = index;
        if (MAIL is not { } mail)
            return;
        var box = MailManager.Instance;
        // Restores the check mark by mail.idx, which is the mail's id, not its list position.
        VisibleCheckBtn(box.IsSelectedMail(mail.idx));
        RefreshMailCardData(mail);
        if (box.selectedMailData == mail)
            box.SelectMailCard(this);
        else
            DeselectCard();
    }

    public void SelectCard() => Highlight(true);
    public void DeselectCard() => Highlight(false);

    public void VisibleCheckBtn(bool isChecked)
    {
        Checked = isChecked;
        SetVisible("btn_checkon", isChecked);
        SetVisible("btn_checkoff", !isChecked);
    }

    public void PushCard()
    {
        VisibleCheckBtn(isChecked: false);
        OnPushMemoryPool();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key is not ("btn_checkon" or "btn_checkoff") || MAIL is not { } mail)
            return;
        var isChecked = !Checked;
        VisibleCheckBtn(isChecked);
        if (isChecked)
            MailManager.Instance.SetSelectMailData(mail.idx);
        else
            MailManager.Instance.RemoveSelectMailData(mail.idx);
    }

    /// <summary>Returns the remaining time in days or hours, or "less than an hour".</summary>
    static string DueText(TimeSpan left) => left.TotalHours < 1 ? Localization.Format("UIMailMsgTime", 0) : Localization.Format("Mail_TimeLeft", TimeText.DaysOrHours(left));

    void Highlight(bool isOn)
    {
        SetVisible("obj_select", isOn);
        SetVisible("obj_default", !isOn);
        SetVisible("spr_new", !isOn && MAIL is { status: < MailClient.Opened });
    }

    void RefreshMailCardData(MailClient mail)
    {
        SetUILabel(eMailEventKey.Title, mail.TitleText);
        SetUILabel(eMailEventKey.MailType, mail.TypeText);
        SetUILabel(eMailEventKey.DueDate, DueText(MailManager.Instance.CalculateMailDeadLine(mail.expireDate)));
        SetVisible("spr_item", mail.CONTENTS_TYPE == eMailContentsType.ItemEnclose);
        if (mail.enclosedItem is { } row)
            SetTexture("spr_item", ItemUtil.GetIconPath(row));
        SetVisible("spr_letter", mail.CONTENTS_TYPE == eMailContentsType.TextOnly);
    }

    /// <summary>Sets a label and its copy. The copy shows while the card is selected.</summary>
    void SetUILabel(eMailEventKey label, string text)
    {
        SetLabel(GetEventKey(label), text);
        SetLabel($"{GetEventKey(label)}_select", text);
    }
}
