/*
 * Turns pointer input into rotation and distance changes on cameraControl, and does nothing to the
 * camera while that is null. OnWake must fetch the Gestures component before OnEnabled subscribes
 * to it. A press that starts on a widget sets isStartOverGUI, which blocks gestures until the
 * finger is lifted.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Rotates the camera by dragging, and zooms by pinching or the wheel.</summary>
public class TestCameraGestureControl : Component, IEachFrame
{
    const float CamRotationSensibility = 0.02f, CamZoomSensibility = 10;

    Gestures touchInput = null!;
    bool isStartOverGUI;

    public TestPlayerCamera? cameraControl;

    public void EachFrame()
    {
        if (cameraControl != null)
            cameraControl.SetDistanceDelta(InputAxes.Get("Mouse ScrollWheel") * CamZoomSensibility);
    }

    protected override void OnWake() => touchInput = Object.GetOrAdd<Gestures>();

    protected override void OnStart() => TestJoystick.CreateJoystick();

    /// <summary>
    /// Paired with OnDisabled, so that a disabled component gets no gestures and enabling it again
    /// does not subscribe twice.
    /// </summary>
    protected override void OnEnabled()
    {
        touchInput.FingerDown += OnFingerDown;
        touchInput.FingerUp += OnFingerUp;
        touchInput.Held += OnGesture;
    }

    protected override void OnDisabled()
    {
        touchInput.FingerDown -= OnFingerDown;
        touchInput.FingerUp -= OnFingerUp;
        touchInput.Held -= OnGesture;
    }

    void OnFingerDown(Vector2 place) => isStartOverGUI = UIEvents.IsOverWidget(place);
    void OnFingerUp(Vector2 place) => isStartOverGUI = false;

    void OnGesture(int fingers)
    {
        // Also stops a drag that began beside the widgets while it passes over one.
        if (isStartOverGUI || cameraControl == null || UIEvents.IsOverWidget(Input.Pointer))
            return;
        cameraControl.SetRotationDelta(touchInput.ScaledDrag.X * CamRotationSensibility, touchInput.ScaledDrag.Y * CamRotationSensibility);
        // A ratio of 1 changes nothing; 1.2 gives a delta of -2 and 0.8 gives 2.
        if (fingers >= 2)
            cameraControl.SetDistanceDelta((1 - touchInput.PinchRatio) * CamZoomSensibility);
    }
}
