/*
 * Loads a mount for a player's character and joins the two once both models are ready. OnInstall
 * finds the horse data and starts the loading. OnModelLoad then seats the rider at once, or leaves
 * a callback in Rider.onProcess if the rider is still loading. The progress is kept in
 * rideCreateStep, which goes from request to created and returns to none in OnUninstall.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls a player's mount. The rider sits down when both models have loaded.</summary>
public abstract class cRideController : cBaseController
{
    const int DefaultRideId = 95000;

    /// <summary>Fraction of a rider's height that is above the saddle.</summary>
    const float SeatedFraction = 0.6f;

    HorseModelData? rideData;

    CharacterController Rider => _parentContoller!;

    /// <summary>
    /// Returns parents unchanged for other types of characters, so they get no mount.
    /// </summary>
    public override CharacterController AddController(CharacterController parents) =>
        parents.GetControlType() is eCharType.PC or eCharType.MyPC ? base.AddController(parents) : parents;

    public override void OnInstall()
    {
        if (_zcc.charInfo.rideId == 0)
            _zcc.SetRideId(DefaultRideId);
        rideData = GetModelData(_zcc.charInfo.rideId) as HorseModelData;
        if (rideData is null)
        {
            // Without horse data, the controller removes itself before rideCreateStep becomes
            // request.
            _zcc.RemoveController(this);
            return;
        }
        _zcc.rideCreateStep = ZoneCharacterControl.eRideCreateStep.request;
        base.OnInstall();
    }

    public override void OnUninstall()
    {
        rideData = null;
        // Drops a waiting callback, because OnRideModelLoad needs the rideData that was just
        // cleared.
        Rider.onProcess = null;
        _zcc.rideCreateStep = ZoneCharacterControl.eRideCreateStep.none;
        _zcc.DeleteRideModel();
        base.OnUninstall();
    }

    /// <summary>Changes the rider's model, not the mount's.</summary>
    public override void SetModel(int modelId) => Rider.SetModel(modelId);

    public ModelController? GetPassenger() => Rider.GetModel<ModelController>();

    protected override int GetInstallModelId() => _zcc.charInfo.rideId;
    protected override bool SetExceptionModel() => false;
    protected override ModelBase? FindModel(SceneObject instance) => instance.GetComponent<HorseModelController>();

    protected override void OnModelLoad()
    {
        _modelBase!.OnPop();
        var hasRiderLoaded = Rider.State == eStateType.Process;
        if (hasRiderLoaded)
            OnRideModelLoad();
        else
            Rider.onProcess = OnRideModelLoadDelay;
    }

    void OnRideModelLoadDelay()
    {
        Rider.onProcess = null;
        OnRideModelLoad();
    }

    void OnRideModelLoad()
    {
        var mount = (HorseModelController)_modelBase!;
        mount.Visible(_zcc.isEnableRender);
        mount.horseType = rideData!.PCAniType!;
        mount.horseModelData = rideData;
        mount.SetZCC(_zcc);
        _zcc.rideModel = mount;
        // With a Height of 1.8, a modelSize of 1 and a saddle 1.2 above the character's position,
        // the new height is 1.8 * 0.6 * 1 + 1.2 = 2.28. Without a saddleTrans, the saddle adds 0.
        var saddleHeight = mount.saddleTrans != null ? mount.saddleTrans.Position.Y - _zcc.Transform.Position.Y : 0;
        _zcc.OnChangeModelHeight(Rules.Height * SeatedFraction * _zcc.modelSize + saddleHeight);
        ZoneCharacterControl.RefreshRideUI();
        var passenger = GetPassenger();
        if (passenger != null)
            passenger.PlayRideAnimation(mount, _zcc.CallbackPlayRideAnimation);
        _zcc.rideCreateStep = ZoneCharacterControl.eRideCreateStep.created;
    }
}
