namespace VYRShareLib;

/// <summary>The scripted reactions of a monster. Its owner fills them in and carries them out.</summary>
public partial class CharacterAi
{
    public readonly List<AIEventParam> aiEventParams = [];

    public class AICondition
    {
        public AIConditionType Type;
    }

    /// <summary>What the monster does once all conditions hold.</summary>
    public class AIEventParam
    {
        public readonly List<AICondition> AIConditions = [];
        public AIExcutionType AIExcution;
        public int MaxExcuteCount;
        public long CoolTimeMs;
    }
}
