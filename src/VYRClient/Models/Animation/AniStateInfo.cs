using VYRShareLib;

namespace VYRClient;

/// <summary>What the state of an attack or of a skill's step does.</summary>
public class AniStateInfo
{
    public bool hasNextClip;

    /// <summary>Seconds after the state's beginning at which blows land.</summary>
    public readonly List<float> applyTime = [];

    /// <summary>Divides a skill's times.</summary>
    public float speed = 1;

    public int aniEffectId, projEffectId;
    public SkillSequence? ss;
    public SkillUnit? su;
    public ModelController? target;
    public bool extendSkill;

    public bool IsSkill() => ss is not null && su is not null;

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
