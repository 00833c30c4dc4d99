/*
 * Lets a child of this overlay track an object that may belong to another window. TryAttachTo puts
 * a FollowTarget on the child, which copies the target's position each frame, and
 * ReserveTrySetAttachTo waits through _delayActionProcess until the other window is shown.
 * TryGetFollowTarget goes the other way, from the child's key to the object it follows, so that a
 * click on the child can be passed to the real element.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace VYRClient;

// Keeps children of this overlay at the positions of objects in other windows.
public abstract partial class SceneSequenceUi
{
    /// <summary>Keeps its object at the position of another object.</summary>
    public sealed class FollowTarget : Component, IEachFrame
    {
        /// <summary>
        /// Held weakly, so that following an element does not keep it in memory after its window is
        /// gone.
        /// </summary>
        WeakReference<Transform>? _target;

        public Transform? targetTransform
        {
            get => _target is not null && _target.TryGetTarget(out var target) && target != null ? target : null;
            set => _target = value == null ? null : new WeakReference<Transform>(value);
        }

        void IEachFrame.EachFrame()
        {
            // Without a target, the object stays where it was last placed.
            var target = targetTransform;
            if (target != null)
                Transform.Position = target.Position;
        }
    }

    const float AttachCheckSeconds = 0.1f;

    /// <summary>Makes an element follow another window's element as soon as that window is shown.</summary>
    public void ReserveTrySetAttachTo(string ownKey, string targetPath, string targetKey, Action? onAttached = null) =>
        _delayActionProcess.AddGeneralDelayAction(() =>
        {
            // False means not done yet, so the check is repeated; true below ends it.
            if (!UIManager.Instance.IsShow(targetPath))
                return false;
            SetAttachTo(ownKey, targetPath, targetKey);
            // Tells the caller that the window was shown, not that both keys were found.
            onAttached?.Invoke();
            return true;
        }, AttachCheckSeconds);

    public void SetAttachTo(string ownKey, string targetPath, string targetKey)
    {
        var target = UIManager.Instance.GetUI(targetPath);
        if (target != null)
            TryAttachTo(ownKey, target, targetKey);
    }

    /// <param name="targetKey">key of a child in <paramref name="target"/>; null for <paramref name="target"/> itself</param>
    public bool TryAttachTo(string ownKey, UIBase target, string? targetKey)
    {
        if (targetKey is null)
            return TryAttachTo(ownKey, target.Object);
        return target.TryGetUIEventObject(targetKey, out var child) && TryAttachTo(ownKey, child.Object);
    }

    public bool TryAttachTo(string ownKey, SceneObject target)
    {
        if (!TryGetUIEventObject(ownKey, out var own))
            return false;
        // Reuses an existing follower, so attaching the same child again replaces its target.
        own.Object.GetOrAddComponent<FollowTarget>().targetTransform = target.Transform;
        return true;
    }

    [PublicAPI] public bool HasFollowTarget(string ownKey) => TargetOf(ownKey) != null;

    public bool TryGetFollowTarget<T>(string ownKey, [NotNullWhen(true)] out T? component) where T : Component
    {
        var target = TargetOf(ownKey);
        component = target == null ? null : target.GetComponent<T>();
        return component != null;
    }

    [PublicAPI] public bool TryGetUIEventObjFollowTarget(string ownKey, [NotNullWhen(true)] out UIEventObject? component) => TryGetFollowTarget(ownKey, out component);

    /// <summary>
    /// Returns the target only while it is active in the hierarchy. An element of a hidden window
    /// therefore counts as no target, although the follower keeps its link and finds it again once
    /// the window is back.
    /// </summary>
    Transform? TargetOf(string ownKey)
    {
        if (!TryGetUIEventObject<FollowTarget>(ownKey, out var follow))
            return null;
        var target = follow.targetTransform;
        return target != null && target.Object.ActiveInHierarchy ? target : null;
    }
}
