using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A card that turns over to show a new pet.</summary>
public class CardPetMixResult : UICard
{
    public enum Side { Back = 1, Face, GoldBack }

    public const string IconUIKey = "tex_icon", RemixMarkUIKey = "btn_RemixIcon";

    /// <summary>Widget alphas. <see cref="zero"/> is above 0, so that <see cref="Widget.IsVisible"/> stays true.</summary>
    public const float zero = 0.01f, one = 1;

    static readonly string[] Effects = ["Effect_start", "Effect_open", "Effect_aura_gold"];

    Coroutine? coPlayOpen, coPlayStart;
    bool isShowGoldSilverBronze;

    public PetData? petdata { get; private set; }
    public PopupPetResult.eResultType resultType { get; private set; }

    /// <summary>Whether the card is turned over.</summary>
    public bool isClicked { get; private set; }

    public static CardPetMixResult CreatePetCard(SceneObject parent) => CardGrid.Show<CardPetMixResult>(parent);

    public void SetPetData(PetData? petData, PopupPetResult.eResultType type)
    {
        petdata = petData;
        resultType = type;
        if (petData is null or { id: 0 })
            return;
        HideEffect();
        SetVisible("btn_card", true);
        IconsLoading(petData);
        SetGrade(Side.Back);
        // Marks a new pet that can be remixed, which means exchanged for another pet.
        if (type is PopupPetResult.eResultType.Mix or PopupPetResult.eResultType.Buy or PopupPetResult.eResultType.Remix)
            SetPetRemixMark(PetManager.GetRemixData(petData) is not null);
    }

    public void SetGrade(Side state)
    {
        SetTexture("tex_bg", PetManager.PicturePath(state switch
        {
            Side.Face => "txt_summon_bg_card",
            Side.GoldBack => "txt_summon_bg_gold_card",
            _ => "txt_summon_bg_card_1",
        }));
        SetWidgetAlpha("spr_grade", AlphaOf(state == Side.Face));
        if (state == Side.Face && petdata is not null)
            SetSprite("spr_grade", PetManager.GradeSprite(petdata));
    }

    /// <summary>Shows or hides the golden aura, which only pets of grade Epic or higher have.</summary>
    public void SetGoldSilverBronzeEffect(bool isShow)
    {
        isShowGoldSilverBronze = isShow;
        SetVisible("Effect_aura_gold", isShow && petdata?.petRank >= eItemGrade.Epic);
    }

    public void OnPlayOpenWithOutScene() => OnPlayOpen();

    /// <summary>Turns the card over. If a high grade's golden aura is not shown yet, only shows the aura.</summary>
    public void OnPlayOpen()
    {
        if (coPlayOpen is not null)
            return;
        if (petdata?.petRank >= eItemGrade.Epic && !isShowGoldSilverBronze)
        {
            SetGrade(Side.GoldBack);
            SetGoldSilverBronzeEffect(isShow: true);
            return;
        }
        SetVisible("btn_card", false);
        if (Object.ActiveInHierarchy)
            coPlayOpen = StartCoroutine(CoPlayOpen());
    }

    public void PlayStartEffect()
    {
        HudUtil.Stop(ref coPlayStart);
        if (Object.ActiveInHierarchy)
            coPlayStart = StartCoroutine(CoPlayStart());
    }

    public override void OnDisableUI()
    {
        if (!FrameLoop.IsQuitting)
            StopEffects();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_card")
            OnPlayOpen();
    }

    protected override void OnInit()
    {
        isClicked = false;
        StopEffects();
        SetVisible("btn_card", false);
        SetIcons(isShow: false);
        SetWidgetAlpha("spr_grade", AlphaOf(isShown: false));
        SetLabel("lbl_name", "");
        SetPetRemixMark(isPetRemix: false);
        HideEffect();
    }

    void StopEffects()
    {
        HudUtil.Stop(ref coPlayOpen);
        HudUtil.Stop(ref coPlayStart);
        foreach (var key in Effects)
            SetVisible(key, false);
        isShowGoldSilverBronze = false;
    }

    void SetPetRemixMark(bool isPetRemix) => SetVisible(RemixMarkUIKey, isPetRemix);
    void SetGradeEffect() => ShowAura(petdata?.petRank);
    void HideEffect() => ShowAura(shown: null);

    void ShowAura(eItemGrade? shown)
    {
        for (var grade = eItemGrade.Normal; grade <= eItemGrade.Myth; grade++)
            SetVisible($"Effect_aura_grade{(int)grade}", grade == shown);
    }

    /// <summary>Loads the icon, but hides it until the card is turned over.</summary>
    void IconsLoading(PetData row)
    {
        SetIcons(isShow: false);
        SetTexture(IconUIKey, PetManager.GetPetIcon(row));
    }

    static float AlphaOf(bool isShown) => isShown ? one : zero;

    void SetIcons(bool isShow)
    {
        SetWidgetAlpha(IconUIKey, AlphaOf(isShow));
        SetWidgetAlpha(RemixMarkUIKey, AlphaOf(isShow));
    }

    /// <summary>Marks the card as turned over, and shows the pet's name.</summary>
    void OnClickCard(PetData row)
    {
        isClicked = true;
        SetLabelColor("lbl_name", Localization.Get(row.name)!, TextParser.HexToColor(ItemUtil.GetItemGradeColorToHex(row.petRank, includeBorder: false)));
    }

    /// <summary>Shows the pet's name, and updates <see cref="PopupPetResult"/>. Runs once, in the middle of the card's animation.</summary>
    void OnBtnCard()
    {
        if (petdata is null)
            return;
        OnClickCard(petdata);
        PlaySound(petdata.petRank >= eItemGrade.Epic ? UIName.sound_alarm : UIName.sound_card_turn);
        if (UIManager.Find<PopupPetResult>() is not { } petResult)
            return;
        // Shows a 3D model of the pet in PopupPetResult if the pet's grade is Hero or higher.
        if (petdata.petRank >= eItemGrade.Hero)
            petResult.OnClickBetterCard(petdata.id);
        else
            petResult.RefreshBtnState();
    }

    IEnumerator CoPlayOpen()
    {
        yield return Waiters.EndOfFrame;
        SetIcons(isShow: false);
        SetVisible("Effect_open", true);
        yield return Waiters.Seconds(0.7f);
        // Shows the pet's name on the card, and updates PopupPetResult.
        OnBtnCard();
        SetIcons(isShow: true);
        SetGrade(Side.Face);
        SetGradeEffect();
        SetGoldSilverBronzeEffect(isShow: false);
        yield return Waiters.Seconds(0.8f);
        SetVisible("Effect_open", false);
    }

    IEnumerator CoPlayStart()
    {
        SetVisible("Effect_start", true);
        yield return Waiters.Seconds(2);
        SetVisible("Effect_start", false);
    }
}
