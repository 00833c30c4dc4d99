using VYRShareLib;

namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>The level of the player's character, 0 while there is none.</summary>
    public short PCLevel
    {
        get
        {
            var own = OwnCharacter;
            return own == null ? (short)0 : own.GetCharacterAi().level;
        }
    }

    /// <param name="gainSP">Below 0 when skill points are spent.</param>
    public void AddSP(int gainSP)
    {
        if (AccountInfo.Instance.GetCurrentCharaceter() is { } character)
            character.sp += gainSP;
        if (gainSP != 0)
            SkillManager.instance.OnChangeSkillPoint();
    }

    /// <summary>The slot has another skill now, or none.</summary>
    public void ChangeSkillSlot(eSkillSlot skillSlot, SkillSequence? skill) => UIManager.Instance.RefreshUI(UIName.WIDGET_HUD_SKILL);
}
