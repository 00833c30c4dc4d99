namespace VYRClient;

/// <summary>The tutorial's guide with what she says. An arrow leads to what she speaks of.</summary>
public partial class CardTutorialNpc : UICard, UIEventObjectShowCard.ICard
{
    public void ChangeAnchorType(UIEventObjectShowCard.AnchorType anchorType)
    {
        SetVisible("arrow_left", anchorType == UIEventObjectShowCard.AnchorType.Left);
        SetVisible("arrow_right", anchorType == UIEventObjectShowCard.AnchorType.Right);
        SetVisible("arrow_bottom", anchorType == UIEventObjectShowCard.AnchorType.Bottom);
    }

    public void ChangeLocalizeText(string localizeKey) => SetLabelFromLocalize("label_text", localizeKey);

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
