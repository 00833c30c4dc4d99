using System.Text.RegularExpressions;
using Engine;

namespace VYRClient;

// Finds the UI objects under the current touch, or under a ray.
public abstract partial class SceneSequenceUi
{
    readonly List<SceneObject> _hits = [];

    public bool IsRaycastHit<T>(T component, UIEventObject? ignore) where T : Component
    {
        foreach (var hit in HitsOf(ignore))
        {
            if (hit == component.Object)
                return true;
        }
        return false;
    }

    [PublicAPI] public bool IsRaycastHitUIEventObj(UIEventObject target, UIEventObject? ignore) => IsRaycastHit(target, ignore);
    [PublicAPI] public UIEventObject? RaycastUIEventObj(string key, UIEventObject? ignore) => FindHit(ignore, found => found.EventKey == key);
    [PublicAPI] public UIEventObject? RaycastUIEventObjByRegex(string pattern, UIEventObject? ignore) => FindHit(ignore, found => Regex.IsMatch(found.EventKey, pattern));

    [PublicAPI]
    public T? RaycastUIObj<T>(UIEventObject? ignore) where T : Component
    {
        foreach (var hit in HitsOf(ignore))
        {
            var found = hit.GetComponent<T>();
            if (found != null)
                return found;
        }
        return null;
    }

    /// <summary>Copies the <see cref="DragMover"/> of the UI object under the ray to <paramref name="owner"/>, except <see cref="DragMover.Content"/>.</summary>
    /// <param name="ray">ray that starts at the position to search; its direction is not used</param>
    /// <param name="length">any value above 0 to search; 0 or less finds nothing</param>
    [PublicAPI]
    public DragMover? GetOrCreateUIDragObjectFromRayCastHit(SceneObject owner, Ray ray, float length)
    {
        var own = owner.GetComponent<DragMover>();
        if (UICamera.Current == null || length <= 0)
            return own;
        _hits.Clear();
        UIEvents.HitsAt(UICamera.Current.WorldToScreenPoint(ray.Origin), _hits);
        foreach (var hit in _hits)
        {
            var found = hit.GetComponent<DragMover>();
            if (found == null || found == own)
                continue;
            own = owner.GetOrAddComponent<DragMover>();
            own.Target = found.Target;
            own.PanelClipRect = found.PanelClipRect;
            own.Axes = found.Axes;
            own.DragEffect = found.DragEffect;
            return own;
        }
        return own;
    }

    /// <summary>Clicks the topmost UI element under the touch, except "backboard_" and "throwevent_" elements.</summary>
    void PassOn(UIEventObject from)
    {
        if (from.GetComponent<TouchArea>() == null)
            return;
        var target = FindHit(from, static found => !BackboardKey().IsMatch(found.EventKey) && !ThrowEventKey().IsMatch(found.EventKey));
        if (target != null)
            target.SendMessageClick();
    }

    UIEventObject? FindHit(UIEventObject? ignore, Func<UIEventObject, bool> fits)
    {
        foreach (var hit in HitsOf(ignore))
        {
            var found = hit.GetComponent<UIEventObject>();
            if (found != null && fits(found))
                return found;
        }
        return null;
    }

    /// <summary>Returns the objects under the current touch, the topmost first. Empty without a touch.</summary>
    List<SceneObject> HitsOf(UIEventObject? ignore)
    {
        _hits.Clear();
        if (UIEvents.CurrentTouch is { } touch)
            UIEvents.HitsAt(touch.Position, _hits);
        if (ignore != null)
            _hits.Remove(ignore.Object);
        return _hits;
    }
}
