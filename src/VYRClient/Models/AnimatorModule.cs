using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Drives a model's animator. A model without one takes everything in silence.</summary>
public partial class AnimatorModule(Animator? animator)
{
    static readonly int StateNormal = Animator.HashOf("stateNormal");

    int animatorState;

    public void SetTrigger(string name)
    {
        if (animator != null)
            animator.SetTrigger(Animator.HashOf(name));
    }

    public void ResetTrigger(string name)
    {
        if (animator != null)
            animator.ResetTrigger(Animator.HashOf(name));
    }

    /// <summary>A controller of the model's own whose clips can be replaced, or none.</summary>
    public OverrideController? MakeOverrideController(Template? states) =>
        states != null && animator != null && animator.Model is { } model ? new OverrideController(model.ControllerOf(states)) : null;

    public void SetAnimatorOverrideController(OverrideController? controller)
    {
        if (animator != null)
            animator.Controller = controller;
    }

    /// <summary>0 for the peaceful ways to stand and move, 1 for those with a drawn weapon.</summary>
    public void SetAnimatorState(int index)
    {
        if (index > 1 || index == animatorState)
            return;
        animatorState = index;
        if (animator != null)
            animator.SetFloat(StateNormal, index);
    }

    public int GetAnimatorState() => animatorState;
}
