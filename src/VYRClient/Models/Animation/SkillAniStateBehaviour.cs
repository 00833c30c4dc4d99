using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Behaviour of an animator state for an attack or a step of a skill.</summary>
public class SkillAniStateBehaviour : AniStateDelegate
{
    static readonly int nextAniKey = ModelBase.GetHash(eAniTrigger.NextSkill);

    public AniStateInfo info = new();

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer)
    {
        if (animator == null)
            return;
        animator.SetBool(nextAniKey, info.hasNextClip);
        base.OnStateEnter(animator, state, layer);
    }

    public override void Init()
    {
        base.Init();
        info.Init();
    }
}
