namespace VYRShareLib;

// Scripted reactions of a monster, which the owner of this object sets and runs.
public partial class CharacterAi
{
    public readonly List<AIEventParam> aiEventParams = [];

    public class AICondition
    {
        public AIConditionType Type;
    }

    /// <summary>An action that the monster runs when all conditions are met.</summary>
    public class AIEventParam
    {
        public readonly List<AICondition> AIConditions = [];
        public AIExcutionType AIExcution;
        public int MaxExcuteCount;
        public long CoolTimeMs;
    }
}
