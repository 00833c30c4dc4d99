namespace VYRShareLib;

/// <summary>What the rules know of one character.</summary>
public partial class CharacterAi
{
    /// <summary>The character as the server describes it.</summary>
    public Character character = new();

    public int zId => character.zId;
    public eCharacterState GetCharacterState() => character.characterState;
    public bool IsDead() => character.characterState.HasFlag(eCharacterState.Dead);
}
