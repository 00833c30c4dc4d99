/*
 * Fills a status card when Character is assigned: the setter draws the class, name, level and
 * leader mark, links the card to the live character and draws the HP. The member must be stored
 * before LinkingZCC and UpdateHP, which both read it. Later HP events from the live character call
 * UpdateHP alone.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a party member's class, name, level and HP.</summary>
public class CardPartyStatus : MemberCard
{
    public CharacterDisplay? Character
    {
        get => character;
        set
        {
            character = value;
            if (value is null)
                return;
            SetTexture("spr_class", $"UI/Hud/{CharacterUtil.GetCharacterClassSprite(value.characterId)}");
            SetLabel("lbl_name", value.name);
            SetLabel("lbl_level", value.level.ToString());
            SetVisible("spr_leader", PartyManager.Instance.IsPartyMaster(value.name));
            LinkingZCC();
            UpdateHP(eStatEvent.All);
        }
    }

    [PublicAPI] public static CardPartyStatus? CreateCardPartyStatus(SceneObject parent) => CardGrid.Create<CardPartyStatus>(parent);

    [PublicAPI] public bool IsThatYou(string? name) => character is not null && character.name == name;
    [PublicAPI] public void SelectCard() => SetVisible("obj_select", true);
    [PublicAPI] public void DeselectCard() => SetVisible("obj_select", false);

    public override void UpdateHP(eStatEvent statEvent)
    {
        if (statEvent is not (eStatEvent.All or eStatEvent.HP) || character is null)
            return;
        // Without a live character the bar and the dead mark are hidden, although HPRate still
        // returns a rate from the stored HP.
        var isSeen = Live != null;
        SetVisible("spr_unreachable", !isSeen);
        SetVisible("spr_dead", isSeen && HPRate <= 0);
        SetVisible("pgr_Hp", isSeen);
        SetSpriteFillAmount("pgr_Hp", HPRate);
    }
}
