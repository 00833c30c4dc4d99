using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Riding and flying on a mount. cRide loads and owns the mount's model.
public partial class ZoneCharacterControl
{
    public enum eRideCreateStep { none, request, created }

    uint _mountGlowKey;

    /// <summary>Loading progress of the mount. The loading screen waits for the player's mount.</summary>
    public eRideCreateStep rideCreateStep { get; set; }

    /// <summary>The mount's model; null until both mount and rider have loaded.</summary>
    public HorseModelController? rideModel { get; internal set; }

    public bool IsRide => charAi.GetCharacterState() == eCharacterState.Ride;
    public bool IsFlight => charAi.GetCharacterState() == eCharacterState.Flight;

    /// <summary>Effects of the mount; null for other players' mounts, which show none.</summary>
    ModelEffectData? MountEffects => IsMyPC && _isEnableRender && rideModel != null ? rideModel.horseModelData?.modelEffects : null;

    public HorseModelController? GetRideModel() => rideModel;
    [PublicAPI] public bool HasRideModel() => rideModel != null;

    public void Ride(eCharacterState state)
    {
        var type = ConvertCharacterStateType(state);
        if (type != eCharType.__MAX__)
            CreateController(type);
    }

    /// <summary>Mounts or dismounts to match a new state.</summary>
    /// <param name="wasFlying">whether the previous state was Flight</param>
    public void UpdateEventRide(eCharacterState state, bool wasFlying)
    {
        if (state is eCharacterState.Ride or eCharacterState.Flight)
        {
            Ride(state);
            return;
        }
        UnRide(restoresView: wasFlying || charAi.locomotion.IsFlight);
        // Even without its mount, the character may still follow the flight route.
        var isStillOnRoute = charAi.locomotion.IsFlight;
        if (!isStillOnRoute)
            return;
        // Lands the character at the end of the flight route.
        charAi.locomotion.SkipFlight();
        LocateTransform(charAi.position, charAi.forward);
    }

    public void UnRide() => UnRide(restoresView: IsFlight);

    /// <summary>Removes the mount, even if it is still loading.</summary>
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

    /// <summary>Runs when the mount's controller is removed. Takes the rider off the mount.</summary>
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

    /// <summary>Passes a new height to the character's billboard and, for the player's own character, to the camera.</summary>
    public void OnChangeModelHeight(float height)
    {
        if (_uiBillboard != null)
            _uiBillboard.SetCharacterHeight(height);
        if (IsMyPC && ZoneCameraMain.IsInstall)
            ZoneCameraMain.Instance.SetCameraHeightOffset(height);
    }

    /// <summary>Starts the mount's effects and movement animation. Runs when the rider has been placed on the mount.</summary>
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
        // Stops the mount's old effect, which still plays if the rider's model was replaced.
        EffectManager.StopEffect(_mountGlowKey);
        _mountGlowKey = EffectManager.PlayEffect(effects.always, Object);
        EffectManager.PlayEffect(effects.appear, Object);
    }

    /// <param name="restoresView">true after a flight, to restore the player's UI and camera too</param>
    void UnRide(bool restoresView)
    {
        UnRideModel();
        if (restoresView)
            EndFlightMode();
    }

    /// <summary>Restores the player's UI and camera after a flight.</summary>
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
