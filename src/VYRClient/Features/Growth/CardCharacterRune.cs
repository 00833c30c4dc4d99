/*
 * Draws a rune card from constants: assigning a rune stores it and clears the icon, and the label
 * methods write the same texts whatever rune is stored. CreateCard builds the card from the
 * CARD_STAT_RUNE layout.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A rune item with fixed texts. Unused: the rune tab shows <see cref="CardStatRune"/>.</summary>
public class CardCharacterRune : UICard
{
    public Item? rune
    {
        get;
        set
        {
            field = value;
            SetSprite("spr_icon", "");
        }
    }

    [PublicAPI] public static CardCharacterRune CreateCard(SceneObject parent) => CardGrid.ShowExisting(UIManager.Instance.CreateUI<CardCharacterRune>(UIName.CARD_STAT_RUNE)!, parent);

    [PublicAPI] public void SetName() => SetLabel("lbl_name", "");

    [PublicAPI]
    public void SetLevel()
    {
        SetLabel("lbl_curLevel", "Lv.1");
        SetLabel("lbl_maxLevel", "100");
    }
}
