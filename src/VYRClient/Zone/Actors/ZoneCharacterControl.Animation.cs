/*
 * Passes requests for animations and effects on to mModel, or to rideModel while the character is
 * mounted. Jumps and interactions go through AnimateRiderOrMount, which makes that choice and
 * whose result decides whether the player's own interaction sound starts or stops. Social and
 * event actions are skipped on a mount. Effects also need rendering to be enabled, which the
 * animation methods don't check.
 */
using VYRShareLib;

namespace VYRClient;

// Animations and effects of the character. They need a loaded model.
public partial class ZoneCharacterControl
{
    /// <summary>
    /// Null for a hidden character or one without a model, which makes PlayEffect return 0.
    /// </summary>
    EffectModule? VisibleEffects => _isEnableRender && mModel != null ? mModel.mEffect : null;

    public bool PlayAni(eAniTrigger ani, ModelController? target)
    {
        if (mModel == null)
            return false;
        // Resets the speed, which the last attack or skill may have changed.
        mModel.mAnimator.SetAttackAniSpeed(1);
        mModel.PlayAniTrigger(ani, target);
        return true;
    }

    /// <summary>
    /// Keeps the current attack speed, unlike the overload for triggers, which resets it to 1.
    /// </summary>
    public bool PlayAni(eAniTrigger ani, int value)
    {
        if (mModel == null)
            return false;
        mModel.PlayAniInt(ani, value);
        return true;
    }

    [PublicAPI]
    public bool PlayAni(eAniTrigger ani, bool value)
    {
        if (mModel == null)
            return false;
        mModel.PlayAniBool(ani, value);
        return true;
    }

    /// <summary>
    /// Checks only the model. Whether the character is rendered is the separate check of
    /// isPossiblePlayEffect.
    /// </summary>
    [PublicAPI] public bool CanPlayEffect() => mModel != null;
    [PublicAPI] public bool isPossiblePlayEffect() => _isEnableRender;
    public bool IsBattleAniState() => mModel != null && mModel.IsBattleAniState();

    public uint PlayEffect(int effectId) => VisibleEffects?.PlayEffect(effectId) ?? 0;
    [PublicAPI] public uint PlayEffect(eAniTrigger ani) => VisibleEffects?.PlayAnimationEffect(ani) ?? 0;

    [PublicAPI]
    public void PlayHitGlitterEffect()
    {
        if (_isEnableRender && mModel != null)
            mModel.HitGlitterEffect();
    }

    public void AnimateJump() => AnimateRiderOrMount(eAniTrigger.Jump);

    public void AnimateInteraction()
    {
        var isPlaying = AnimateRiderOrMount(eAniTrigger.Interaction);
        if (isPlaying && IsMyPC)
            UIManager.Instance.PlayGeneralUISoundEffect((int)EffectManager.eEffectId.CollectingSoundEffectID);
    }

    public void AnimateCancelInteraction()
    {
        // On a mount with an idle clip, Wait can also raise the chance of an idle motion.
        var isPlaying = AnimateRiderOrMount(eAniTrigger.Wait);
        if (isPlaying && IsMyPC)
            UIManager.Instance.StopGeneralUISoundEffect((int)EffectManager.eEffectId.CollectingSoundEffectID);
    }

    public void PlaySocialAction(eSocialActionType type)
    {
        if (mModel != null && rideModel == null)
            mModel.PlaySocialAni(type);
    }

    public void PlaySocialAction(string name)
    {
        if (mModel != null && rideModel == null)
            mModel.PlaySocialAni(name);
    }

    public void PlayEventAction(string name)
    {
        if (mModel != null && rideModel == null)
            mModel.PlayEventAction(name);
    }

    /// <summary>
    /// Returns true once the request is passed on, even if the mount then ignores it, such as a
    /// second jump of the player's own mount within a second.
    /// </summary>
    bool AnimateRiderOrMount(eAniTrigger ani)
    {
        if (mModel == null || !charAi.IsAlive())
            return false;
        if (rideModel != null)
            rideModel.PlayAnimation(ani);
        else
            PlayAni(ani, target: null);
        return true;
    }

    static void CancelSkillAnimation(ModelController model)
    {
        // Resets the parameters only during a skill animation, so that other animations continue.
        if (model.GetCurAniTrigger().IsSkillAni())
            model.ResetAnimatorParameter();
    }
}
