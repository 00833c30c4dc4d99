using VYRShareLib;

namespace VYRClient;

/// <summary>Data of an animator state that is an attack, or one step of a skill.</summary>
public class AniStateInfo
{
    public bool hasNextClip;

    /// <summary>Seconds from the state's start at which hits land or projectiles are fired, at <see cref="speed"/> 1.</summary>
    public readonly List<float> applyTime = [];

    /// <summary>Playback speed of the attack or skill step; 1 is the normal speed.</summary>
    public float speed = 1;

    public int aniEffectId, projEffectId;
    /// <summary>The skill. Null for a normal attack, or if the skill's clip is missing.</summary>
    public SkillSequence? ss;
    /// <summary>The skill step that the state plays. Null if <see cref="ss"/> is null.</summary>
    public SkillUnit? su;
    public ModelController? target;
    public bool extendSkill;

    [PublicAPI] public bool IsSkill() => ss is not null && su is not null;

    public void Init()
    {
        applyTime.Clear();
        hasNextClip = extendSkill = false;
        aniEffectId = projEffectId = 0;
        ss = null;
        su = null;
        target = null;
        speed = 1;
    }
}
