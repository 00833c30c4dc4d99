using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>On a mount, on the ground or in the air. <see cref="cRide"/> loads and owns the mount's model.</summary>
public partial class ZoneCharacterControl
{
    public enum eRideCreateStep { none, request, created }

    uint _mountGlowKey;

    public eRideCreateStep rideCreateStep { get; set; }

    /// <summary>The mount, once the character sits on it.</summary>
    public HorseModelController? rideModel { get; internal set; }

    public bool IsRide => charAi.GetCharacterState() == eCharacterState.Ride;
    public bool IsFlight => charAi.GetCharacterState() == eCharacterState.Flight;

    /// <summary>Only the player's own mount sparkles.</summary>
    ModelEffectData? MountEffects => IsMyPC && _isEnableRender && rideModel != null ? rideModel.horseModelData?.modelEffects : null;

    public HorseModelController? GetRideModel() => rideModel;
    public bool HasRideModel() => rideModel != null;

    public void Ride(eCharacterState state)
    {
        var type = ConvertCharacterStateType(state);
        if (type != eCharType.__MAX__)
            CreateController(type);
    }

    /// <summary>Mounts or dismounts as a new state asks.</summary>
    /// <param name="wasFlying">In the state before, which is gone by now.</param>
    public void UpdateEventRide(eCharacterState state, bool wasFlying)
    {
        if (state is eCharacterState.Ride or eCharacterState.Flight)
        {
            Ride(state);
            return;
        }
        UnRide(wasFlying || charAi.locomotion.IsFlight);
        if (!charAi.locomotion.IsFlight)
            return;
        charAi.locomotion.SkipFlight();
        LocateTransform(charAi.position, charAi.forward);
    }

    public void UnRide() => UnRide(IsFlight);

    /// <summary>Also calls off a mount that is still loading.</summary>
    public void UnRideModel()
    {
        rideCreateStep = eRideCreateStep.none;
        var wasSeated = rideModel != null;
        RemoveController(eCharType.Ride);
        if (!wasSeated)
            return;
        OnChangeModelHeight(StandingHeight);
        LocateTransform(charAi.position, charAi.forward);
    }

    /// <summary>The mount's controller is leaving the chain.</summary>
    public void DeleteRideModel()
    {
        if (rideModel == null)
            return;
        if (MountEffects is { } effects)
            EffectManager.PlayEffect(effects.disappear, Object);
        if (mModel != null)
        {
            mModel.CancelRideAnimation();
            mModel.UnRide(Transform);
        }
        rideModel.Transform.SetParent(null);
        EffectManager.RemoveGameObjectEffectAll(rideModel.Object);
        EffectManager.StopEffect(_mountGlowKey);
        rideModel = null;
        ResumeMoveAnimation();
    }

    /// <summary>Billboard and camera keep above the head.</summary>
    public void OnChangeModelHeight(float height)
    {
        if (_uiBillboard != null)
            _uiBillboard.SetCharacterHeight(height);
        if (IsMyPC && ZoneCameraMain.IsInstall)
            ZoneCameraMain.Instance.SetCameraHeightOffset(height);
    }

    /// <summary>The rider sits.</summary>
    public void CallbackPlayRideAnimation()
    {
        if (rideModel == null)
            return;
        if (IsFlight)
            InitAnimationFlight();
        PlayCreationEffect();
        ResumeMoveAnimation();
    }

    public void PlayCreationEffect()
    {
        if (mModel == null || MountEffects is not { } effects)
            return;
        // A rider who changes clothes sits down again.
        EffectManager.StopEffect(_mountGlowKey);
        _mountGlowKey = EffectManager.PlayEffect(effects.always, Object);
        EffectManager.PlayEffect(effects.appear, Object);
    }

    void UnRide(bool endsFlight)
    {
        UnRideModel();
        if (endsFlight)
            EndFlightMode();
    }

    /// <summary>Gives back UI and view.</summary>
    void EndFlightMode()
    {
        if (!IsMyPC)
            return;
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().OnPlayerFlightEnd();
        GameManager.Instance.ApplyFlightMode(false);
        if (ZoneCameraMain.IsInstall)
            ZoneCameraMain.Instance.SetCustomCameraView(Vector3.Zero, Quaternion.Identity, GroundFov);
    }
}
