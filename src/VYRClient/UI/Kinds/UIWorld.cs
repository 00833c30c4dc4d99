using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A window that floats in the 3D world.</summary>
public abstract class UIWorld : UIBase, ILateFrame
{
    /// <summary>The camera that all world windows face.</summary>
    protected static Camera? worldCamera;
    protected static readonly bool[] lockedAxis = new bool[3];

    Transform? worldCameraTransform;
    protected bool reverseFace = true;
    /// <summary>Whether each frame runs the updates that <see cref="mAutoAxisUpdate"/> and <see cref="mAutoScaleUpdate"/> switch on.</summary>
    protected bool mRealTimeUpdate;
    /// <summary>Whether the window keeps facing the camera.</summary>
    protected bool mAutoAxisUpdate;
    /// <summary>Whether <see cref="AxisUpdateLoop"/> scales the window, to keep its size on the screen.</summary>
    protected bool mAutoScaleUpdate;
    protected float mFixedScale = 1;

    /// <summary>The window's root widget; null if the window has none.</summary>
    protected Widget? rectTransform { get; private set; }

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.World;
        base.Init(uiID, uiName);
    }

    public override void Show()
    {
        base.Show();
        // Turns the window to the camera in each frame, or only once.
        if (mAutoAxisUpdate)
            mRealTimeUpdate = true;
        else
            AxisUpdate();
    }

    public override void Hide()
    {
        if (mAutoAxisUpdate)
            mRealTimeUpdate = false;
        base.Hide();
    }

    /// <summary>Attaches the window to a parent, without changing its position in the world.</summary>
    public override void SetUIParent(Transform? parent) => Transform.SetParent(parent);

    /// <summary>Sets whether the window turns to the camera in each frame. Call this before <see cref="Show"/>.</summary>
    public void SetAutoAxisUpdate(bool isAuto)
    {
        if (mAutoAxisUpdate == isAuto)
            return;
        mAutoAxisUpdate = isAuto;
        // Finds the camera, which may not have existed when the window was created.
        SetMainCamera();
    }

    /// <param name="fixedUpdate">true if the updates in each frame also scale the window, to keep its size on the screen; false to scale it only now</param>
    /// <param name="scale">scale of the window at a distance of 1 m from the camera</param>
    public void SetAutoScaleUpdate(bool fixedUpdate, float scale)
    {
        if (mAutoScaleUpdate != fixedUpdate)
        {
            mAutoScaleUpdate = fixedUpdate;
            SetMainCamera();
        }
        mFixedScale = scale;
        ScaleUpdate();
    }

    /// <summary>Starts or stops the updates of rotation and scale in each frame.</summary>
    [PublicAPI] public void LoopingAxisUpdate(bool realTimeUpdate) => mRealTimeUpdate = realTimeUpdate;

    /// <summary>Finds the camera that world windows face, preferably the effect camera.</summary>
    public void SetMainCamera()
    {
        var effectCamera = EffectManager.CameraObj;
        if (worldCamera == null && effectCamera != null)
            worldCamera = effectCamera.GetComponent<Camera>();
        if (worldCamera == null)
            worldCamera = ZoneCameraMain.IsInstall ? ZoneCameraMain.Instance.mainCam : null;
        if (worldCamera != null)
            worldCameraTransform = worldCamera.Transform;
    }

    /// <summary>Updates the window's scale and rotation, if enabled. Runs in each frame.</summary>
    public virtual void AxisUpdateLoop()
    {
        if (!mRealTimeUpdate || worldCameraTransform == null)
            return;
        if (mAutoScaleUpdate)
            ScaleUpdate();
        if (mAutoAxisUpdate)
            AxisUpdate();
    }

    /// <summary>Turns the window to the camera.</summary>
    public virtual void AxisUpdate()
    {
        if (worldCameraTransform != null)
            Transform.Rotation = worldCameraTransform.Rotation;
    }

    /// <summary>Scales the window so that it keeps its size on the screen.</summary>
    public virtual void ScaleUpdate()
    {
        if (worldCameraTransform == null)
            return;
        var depth = Vector3.Dot(Transform.Position - worldCameraTransform.Position, worldCameraTransform.Forward);
        Transform.LocalScale = new Vector3(mFixedScale * depth);
    }

    void ILateFrame.LateFrame() => AxisUpdateLoop();

    protected override void OnInit()
    {
        mRealTimeUpdate = false;
        mAutoAxisUpdate = false;
    }

    protected override void OnWake()
    {
        rectTransform = GetComponent<Widget>();
        SetMainCamera();
    }

    protected override void OnStart()
    {
        SetMainCamera();
        AxisUpdate();
    }
}
