using System.Numerics;

namespace Engine;

/// <summary>Makes the scroll view around this object stop with one of the object's children in the centre.</summary>
public sealed class CenterOnChild : Component
{
    const float SpringStrength = 8;
    /// <summary>Fraction of the distance that the momentum would still move the content. The child that is then nearest to the centre is selected.</summary>
    const float MomentumShare = 0.5f;

    ScrollView? _view;

    public SceneObject? CenteredObject { get; private set; }
    public Action<SceneObject>? Centered { get; set; }
    public Action? Finished { get; set; }

    /// <summary>Centres the child that would be nearest to the centre after a part of the remaining momentum, see <see cref="MomentumShare"/>.</summary>
    public void Recenter()
    {
        if (FindView() is not { Panel: { } panel } view)
            return;
        var region = panel.ClipRect;
        var momentum = view.CurrentMomentum;
        // After two seconds, the content has practically come to rest.
        var remainingWay = Spring.Dampen(ref momentum, ScrollMotion.MomentumDecay, seconds: 2);
        var middle = region.Center - new Vector2(remainingWay.X, remainingWay.Y) * MomentumShare;
        Transform? nearest = null;
        var distance = float.MaxValue;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Children[i];
            if (!child.Object.Active)
                continue;
            var at = UISpace.Between(child, panel.Transform).Translation;
            var apart = Vector2.DistanceSquared(new Vector2(at.X, at.Y), middle);
            if (apart >= distance)
                continue;
            nearest = child;
            distance = apart;
        }
        if (nearest != null)
            CenterOn(nearest);
    }

    public void CenterOn(Transform? target)
    {
        if (target == null || FindView() is not { Panel: { } panel } view)
            return;
        var at = UISpace.Between(target, panel.Transform).Translation;
        var way = panel.ClipRect.Center - new Vector2(at.X, at.Y);
        if (!view.CanMoveHorizontally)
            way.X = 0;
        if (!view.CanMoveVertically)
            way.Y = 0;
        view.CurrentMomentum = Vector3.Zero;
        view.SpringTo(panel.Transform.LocalPosition + new Vector3(way, 0), SpringStrength).Finished = Finished;
        CenteredObject = target.Object;
        Centered?.Invoke(target.Object);
    }

    protected override void OnStart()
    {
        if (FindView() is { } view)
            view.DragFinished += Recenter;
    }

    protected override void OnDestroyed()
    {
        if (_view != null)
            _view.DragFinished -= Recenter;
    }

    ScrollView? FindView()
    {
        if (_view == null)
            _view = GetInParents<ScrollView>();
        return _view;
    }
}
