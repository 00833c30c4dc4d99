using Engine;

namespace VYRClient;

/// <summary>Behaviour for drawing and sheathing weapons, which do not count as current actions.</summary>
public class WeaponAniStateBehaviour : AniStateDelegate
{
    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }
    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) { }
}
