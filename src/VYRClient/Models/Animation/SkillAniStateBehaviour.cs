using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Behaviour of the state of an attack or a skill's step. Its start decides whether the next step follows.</summary>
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
