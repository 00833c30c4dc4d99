/*
 * Projects a world position through the game camera every late frame and places the element at the
 * same point of the UI camera. SetFollowingTarget chooses what to follow, and UpdateMove then
 * decides whether the point is in sight, shows or hides the children and moves the element.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Keeps a UI element over <see cref="target"/> in the world.</summary>
public class UIFollowTarget : Component, ILateFrame
{
    public Transform? target;
    public Vector3 posRel;
    public bool disableIfInvisible = true, IsShow = true;

    bool mIsVisible;

    public bool IsInSight { get; private set; }

    /// <summary>Moves a UI element to a viewport point and returns its local position there, in whole units.</summary>
    public static Vector3 PlaceAt(Transform ui, UICamera camera, Vector3 viewport)
    {
        ui.Position = camera.ViewportToWorldPoint(new Vector2(viewport.X, viewport.Y));
        return new Vector3(MathF.Round(ui.LocalPosition.X), MathF.Round(ui.LocalPosition.Y), 0);
    }

    /// <summary>
    /// A null target disables the component, but does not itself hide the children.
    /// </summary>
    public void SetFollowingTarget(Transform? followed, Vector3 offset)
    {
        target = followed;
        posRel = offset;
        Enabled = followed != null;
    }

    public virtual void SetVisible(bool isVisible)
    {
        // Remembers the state so that UpdateMove switches the children only when it changes, not
        // in each frame.
        mIsVisible = isVisible;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Children[i].Object.SetActive(isVisible);
    }

    protected override void OnStart() => SetVisible(false);

    void ILateFrame.LateFrame() => UpdateMove();

    void UpdateMove()
    {
        if (target == null || Camera.ForLayer(target.Object.Layer) is not { } mGameCamera || UICamera.Current is not { } mUICamera)
            return;
        var point = mGameCamera.WorldToViewport(target.Position + posRel);
        // Z above 0 means in front of the camera, and X and Y run from 0 to 1 across the view. For
        // example, (0.5, 1.2, 8) lies above the top edge, so it is not in sight.
        IsInSight = IsShow && point is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 };
        if (disableIfInvisible && mIsVisible != IsInSight)
            SetVisible(IsInSight);
        if (IsInSight)
            Transform.LocalPosition = PlaceAt(Transform, mUICamera, point);
    }
}
