using Engine;

namespace VYRClient;

/// <summary>An entry in the log of the battle between the two alliances.</summary>
public class CardListUnionBattleAffairs : UICard
{
    [PublicAPI]
    public static CardListUnionBattleAffairs OpenAffairsCard(string text, Color color)
    {
        var card = UIManager.Instance.CreateUI<CardListUnionBattleAffairs>()!;
        card.SetLogMessage(text, color);
        return card;
    }

    [PublicAPI] public void SetLogMessage(string text, Color color) => SetLabelColor("lbl_text", text, color);
}
