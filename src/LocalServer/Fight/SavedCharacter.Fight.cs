using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The level of each learned skill.</summary>
    public Dictionary<int, short> Skills { get; set; } = [];

    /// <summary>The skill that stands ready in each slot.</summary>
    public Dictionary<eSkillSlot, int> SkillSlots { get; set; } = [];

    /// <summary>The seconds left of each status effect that outlasts a zone; below 0 without end.</summary>
    public Dictionary<int, float> StatusEffects { get; set; } = [];

    /// <summary>When each slot can be used again, on the servers' clock.</summary>
    internal Dictionary<eSkillSlot, double> SkillSlotCooldowns { get; } = [];
}
