using Engine;

namespace VYRClient;

/// <summary>A mail in the list, with its check box.</summary>
public class ListCardMail : UIReuseCard
{
    const int ShortTitle = 12;

    int idx = -1, beforeIndex = -1;

    public bool Checked { get; private set; }
    public MailClient? MAIL => MailManager.Instance.GetMailbyOrderIndex(idx);
    public MailClient? Before_MAIL => MAIL ?? MailManager.Instance.GetMailbyOrderIndex(beforeIndex);

    public static string? CutMailTitle(string? title) => title is { Length: >= ShortTitle } ? $"{title[..ShortTitle]}..." : title;

    public override void SetData(int index)
    {
        (beforeIndex, idx) = (idx, index);
        if (MAIL is not { } mail)
            return;
        var box = MailManager.Instance;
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
        VisibleCheckBtn(false);
        OnPushMemoryPool();
    }

    public override void Refresh() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key is not ("btn_checkon" or "btn_checkoff") || MAIL is not { } mail)
            return;
        VisibleCheckBtn(!Checked);
        if (Checked)
            MailManager.Instance.SetSelectMailData(mail.idx);
        else
            MailManager.Instance.RemoveSelectMailData(mail.idx);
    }

    protected override void OnInit() { }

    void Highlight(bool isOn)
    {
        SetVisible("obj_select", isOn);
        SetVisible("obj_default", !isOn);
        SetVisible("spr_new", !isOn && MAIL is { status: < MailClient.Opened });
    }

    void RefreshMailCardData(MailClient mail)
    {
        var left = MailManager.Instance.CalculateMailDeadLine(mail.expireDate);
        SetUILabel("lbl_title", mail.TitleText);
        SetUILabel("lbl_mailtype", mail.TypeText);
        SetUILabel("lbl_maillimittime", left is { Days: 0, Hours: 0 } ? Localization.Format("UIMailMsgTime", left.Hours)
            : Localization.Format("Mail_TimeLeft", left.Days != 0 ? Localization.Format("UIPostDays", left.Days) : Localization.Format("UIPostHours", left.Hours)));
        SetVisible("spr_item", mail.CONTENTS_TYPE == eMailContentsType.ItemEnclose);
        if (mail.enclosedItem is { } row)
            SetTexture("spr_item", ItemUtil.GetIconPath(row));
        SetVisible("spr_letter", mail.CONTENTS_TYPE == eMailContentsType.TextOnly);
    }

    /// <summary>The highlighted look has labels of its own.</summary>
    void SetUILabel(string key, string text)
    {
        SetLabel(key, text);
        SetLabel($"{key}_select", text);
    }
}
