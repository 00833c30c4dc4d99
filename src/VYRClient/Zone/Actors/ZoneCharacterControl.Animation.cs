using VYRShareLib;

namespace VYRClient;

/// <summary>Animations and effects for callers who do not know whether there is a model, a mount, or anything to see.</summary>
public partial class ZoneCharacterControl
{
    public bool PlayAni(eAniTrigger ani, ModelController? target)
    {
        if (mModel == null)
            return false;
        mModel.mAnimator.SetAttackAniSpeed(1);
        mModel.PlayAniTrigger(ani, target);
        return true;
    }

    public bool PlayAni(eAniTrigger ani, int value)
    {
        if (mModel == null)
            return false;
        mModel.PlayAniInt(ani, value);
        return true;
    }

    public bool PlayAni(eAniTrigger ani, bool value)
    {
        if (mModel == null)
            return false;
        mModel.PlayAniBool(ani, value);
        return true;
    }

    public bool CanPlayEffect() => mModel != null;
    public bool isPossiblePlayEffect() => _isEnableRender;
    public bool IsBattleAniState() => mModel != null && mModel.IsBattleAniState();

    public uint PlayEffect(int effectId) => _isEnableRender && mModel != null ? mModel.mEffect?.PlayEffect(effectId) ?? 0 : 0;
    public uint PlayEffect(eAniTrigger ani) => _isEnableRender && mModel != null ? mModel.mEffect?.PlayAnimationEffect(ani) ?? 0 : 0;

    public void PlayHitGlitterEffect()
    {
        if (_isEnableRender && mModel != null)
            mModel.HitGlitterEffect();
    }

    public void AnimateJump() => AnimateRiderOrMount(eAniTrigger.Jump);

    public void AnimateInteraction()
    {
        if (AnimateRiderOrMount(eAniTrigger.Interaction) && IsMyPC)
            UIManager.Instance.PlayGeneralUISoundEffect((int)EffectManager.eEffectId.CollectingSoundEffectID);
    }

    public void AnimateCancelInteraction()
    {
        if (AnimateRiderOrMount(eAniTrigger.Wait) && IsMyPC)
            UIManager.Instance.StopGeneralUISoundEffect((int)EffectManager.eEffectId.CollectingSoundEffectID);
    }

    public void PlaySocialAction(eSocialActionType type)
    {
        if (mModel != null && rideModel == null)
            mModel.PlaySocialAni(type, false);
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

    bool AnimateRiderOrMount(eAniTrigger ani)
    {
        if (mModel == null || !charAi.IsAlive())
            return false;
        if (rideModel != null)
            rideModel.PlayAnimation(ani);
        else
            PlayAni(ani, null);
        return true;
    }

    static void BreakOffSkillAnimation(ModelController model)
    {
        if (model.GetCurAniTrigger().IsSkillAni())
            model.ResetAnimatorParameter();
    }
}
