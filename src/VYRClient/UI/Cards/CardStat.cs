using Engine;

namespace VYRClient;

/// <summary>A row with the name and value of a stat.</summary>
[OptionalKeys("lbl_name", "lbl_value")]
public partial class CardStat : UICard
{
    /// <summary>Selects the layout of a <see cref="CardPetStatus"/>. Other cards ignore it.</summary>
    public enum eViewMode { Current, Total, Awaken, All_Diff, Dmg_Def_Diff, Enchant }

    public const string strColorRed = "BE4545FF", strColorGreen = "D2DE4CFF", strColorWhite = "FFF8DEFF", strColorGray = "8B7B7BFF";

    public static readonly Color color_red = UIAssist.HexToColor("#" + strColorRed), color_green = UIAssist.HexToColor("#" + strColorGreen),
        color_white = UIAssist.HexToColor("#" + strColorWhite), color_gray = UIAssist.HexToColor("#" + strColorGray);

    /// <summary>Template paths, by <see cref="eCardStatType"/>.</summary>
    static readonly string[] Layouts =
    [
        UIName.CARD_CHARACTER_STAT, UIName.CARD_ITEM_STAT, UIName.CARD_ITEM_ENCHANT_STAT, UIName.CARD_PET_STATUS, UIName.CARD_PET_STATUS_DIFF, UIName.LISTCARD_PET_AWAKE_STATE,
        UIName.CARD_REFORGE_STAT, UIName.CARD_SKILL_STAT, UIName.CARD_STAT_RUNE_STATUS, UIName.CARD_COLLECTION_EFFECT, UIName.CARD_PET_STATUS_AWAKE,
    ];

    public eViewMode viewMode { get; set; } = eViewMode.Total;

    /// <summary>Creates and shows a row. Its template determines which subclass of <see cref="CardStat"/> is created.</summary>
    public static CardStat? CreateCard(SceneObject parent, eCardStatType cardType)
    {
        if (!Enum.IsDefined(cardType))
            return null;
        var card = UIManager.Instance.CreateUI(Layouts[(int)cardType], parent: null, className: null, init: true) as CardStat;
        return card == null ? null : CardGrid.ShowExisting(card, parent);
    }

    [PublicAPI]
    public static string GetColor(int a, int b)
    {
        if (a == b)
            return strColorWhite;
        return a > b ? strColorGreen : strColorRed;
    }

    [PublicAPI] public static string GetSign(int a) => a >= 1 ? "+" : "";

    public virtual void SetStatus(InventoryManager.stStatusUIData st)
    {
        SetLabel("lbl_name", st.statusName);
        SetLabel("lbl_value", $"{st.value1}");
    }
}
