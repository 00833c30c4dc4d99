/*
 * Fills a row from stMember, which must be set before SetData. The position decides the state
 * text: Invited shows the invitation text, any other position the application text.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A player who has applied to the guild or is invited by it.</summary>
public class ListCardGuildManageJoinPermit : ListCardGuildBase
{
    public override void SetData()
    {
        SetLabels("lbl_level", $"{stMember.level}");
        SetLabels("lbl_name", stMember.charName);
        SetSprites("spr_classicon", CharacterUtil.GetCharacterClassSprite(stMember.characterId));
        SetLabels("lbl_class", CharacterUtil.GetCharacterClassToString(stMember.characterId));
        SetLabels("lbl_date", RegisteredOn);
        SetLabels("lbl_state", Localization.Get(stMember.Position == eGuildMemberPosition.Invited ? "Guild_IsInvited" : "Guild_HasApplied"));
    }

    /// <summary>
    /// Overrides the base handler with nothing, so a click on btn_action doesn't reach DoAction.
    /// </summary>
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
