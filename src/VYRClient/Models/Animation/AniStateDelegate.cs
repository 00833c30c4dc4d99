using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sits on a state of a controller, and tells listeners when the state begins, runs and ends.</summary>
public class AniStateDelegate : StateBehaviour
{
    /// <summary>The game time of the last entry.</summary>
    public float timeStart;

    /// <summary>What the state is to the game.</summary>
    public eAniTrigger aniType;

    public event AniStateEventListener? onEnter, onExit, onUpdate;

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) => onEnter?.Invoke(this, state);
    public override void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) => onUpdate?.Invoke(this, state);
    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) => onExit?.Invoke(this, state);

    public virtual void Init() => onEnter = onExit = onUpdate = null;
}
