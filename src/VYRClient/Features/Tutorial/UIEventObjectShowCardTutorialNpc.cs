namespace VYRClient;

/// <summary>A UI element that, when enabled, shows the tutorial's guide character with a text.</summary>
public class UIEventObjectShowCardTutorialNpc : UIEventObjectShowCard
{
    public enum TutorialCardID { Default, Simple }

    public TutorialCardID _tutorialCardID;
    public string _cardTutorialNpcLocalizeKey = "";

    protected override void OnWake() =>
        _cardUILocalPath = _tutorialCardID == TutorialCardID.Simple ? "Tutorial/CardTutorialNpcSimple" : UIName.CARD_TUTORIAL_NPC;

    protected override void OnShowCard()
    {
        if (Card is CardTutorialNpc card && card != null)
            card.ChangeLocalizeText(_cardTutorialNpcLocalizeKey);
    }
}
