using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Dims a tutorial's scene around what its marker follows, frames that, and keeps the guide's words beside it and on the screen.</summary>
public class TutorialSpotlight : Component, IEachFrame
{
    const float Margin = 8, LeastSize = 56, Gap = 24;

    /// <summary>A popup has dimmed what lies behind it already, and is what the words are about.</summary>
    const float Dimness = 0.5f, DimnessOfPopup = 0.15f;

    /// <summary>With the room that the guide's card takes.</summary>
    public Widget Words = null!;
    public Widget Marker = null!, Frame = null!, Left = null!, Right = null!, Above = null!, Below = null!;

    /// <summary>Says that any tap leads on.</summary>
    public Widget Hint = null!;

    /// <summary>The way out of the lesson. Without the words nobody knows what it would skip.</summary>
    public Panel Skip = null!;

    public int Scene;

    /// <summary>The words stand beside the target at the lower edge, for a list whose descriptions open beside it.</summary>
    public bool IsLow;

    /// <summary>Below or above the target, beside it, and on the other side of the first.</summary>
    const int Places = 3, Beside = 1, Opposite = 2;

    /// <summary>Squared metres around the hero within which somebody may be whom the lesson is about.</summary>
    const float Nearby = 64;

    readonly List<Rect> _windows = [];
    readonly List<UIBounds> _people = [];

    /// <summary>Which of the places beside the target the words have. Once they can be read they stay there.</summary>
    int _place;
    bool _isPlaced;

    TutorialUiBase _overlay = null!;
    Widget _area = null!;
    bool _hasWords;

    protected override void OnWake() => (_overlay, _area) = (Transform.Parent!.GetComponent<TutorialUiBase>()!, GetComponent<Widget>()!);

    protected override void OnEnabled()
    {
        _isPlaced = false;
        Arrange();
    }

    void IEachFrame.EachFrame() => Arrange();

    void Arrange()
    {
        _area.Alpha = Skip.Alpha = _overlay != null && _overlay.IsAside ? 0 : 1;
        var half = new Vector2(_area.Width, _area.Height) / 2;
        var target = FindTarget();
        var hole = target == null ? new UIBounds(Vector2.Zero, Vector2.Zero) : BoundsOf(target, half);
        // The guide's card comes a moment later: without her words nothing is dimmed, and nothing asks for a tap.
        _hasWords = _hasWords || Words.Object.GetInChildren<CardTutorialNpc>() != null;
        Left.Alpha = Right.Alpha = Above.Alpha = Below.Alpha = !_hasWords ? 0 : target != null && IsOnPopup(target) ? DimnessOfPopup : Dimness;
        Cover(Left, -half, new(hole.Min.X, half.Y));
        Cover(Right, new(hole.Max.X, -half.Y), half);
        Cover(Above, new(hole.Min.X, hole.Max.Y), new(hole.Max.X, half.Y));
        Cover(Below, new(hole.Min.X, -half.Y), new(hole.Max.X, hole.Min.Y));
        Cover(Frame, hole.Min, hole.Max);
        Frame.Alpha = 0.75f + 0.25f * MathF.Sin(Clock.Time * 6);
        Hint.Alpha = !_hasWords || _overlay != null && _overlay.IsInteractive(Scene) ? 0 : 1;
        Words.Transform.LocalPosition = new(target == null ? new(0, -half.Y / 2) : PlaceBeside(hole, half), 0);
    }

    /// <summary>The target itself may be hidden: a button that cannot be pressed has a grey twin in its place.</summary>
    Transform? FindTarget()
    {
        var follow = Marker.GetComponent<SceneSequenceUi.FollowTarget>();
        var target = follow != null && Marker.Object.Active ? follow.targetTransform : null;
        return target != null && target.Parent is { Object.ActiveInHierarchy: true } ? target : null;
    }

    static bool IsOnPopup(Transform target)
    {
        for (var at = target.Parent; at != null; at = at.Parent)
        {
            if (at.Find("Veil") != null)
                return true;
        }
        return false;
    }

    /// <summary>A target that is a mere point, such as the middle of a list, takes the marker's size.</summary>
    UIBounds BoundsOf(Transform target, Vector2 half)
    {
        var widget = target.GetComponent<Widget>();
        var (min, max) = widget == null ? (Local(target.Position), Local(target.Position)) : (Local(widget.WorldCorners.LowerLeft), Local(widget.WorldCorners.UpperRight));
        var (center, size) = ((min + max) / 2, Vector2.Abs(max - min));
        var reach = Vector2.Max(size.X < Margin || size.Y < Margin ? new(Marker.Width, Marker.Height) : size, new(LeastSize)) / 2 + new Vector2(Margin);
        return new(Vector2.Clamp(center - reach, -half, half), Vector2.Clamp(center + reach, -half, half));
    }

    Vector2 Local(Vector3 world) => Transform.InversePoint(world).AsVector2();

    /// <summary>
    /// Below the target, so that a question above its button stays readable; else above it, or beside one that is too tall. Over the
    /// open world it is the first place that leaves the hero and those beside him free.
    /// </summary>
    Vector2 PlaceBeside(UIBounds hole, Vector2 half)
    {
        if (IsLow)
            return PlaceAt(Beside, hole, half) with { Y = Words.Height / 2 - half.Y };
        if (!_isPlaced)
        {
            FindPeople(half);
            _place = Enumerable.Range(0, Places).FirstOrDefault(place => IsFree(PlaceAt(place, hole, half)));
            _isPlaced = _hasWords;
        }
        return PlaceAt(_place, hole, half);
    }

    Vector2 PlaceAt(int number, UIBounds hole, Vector2 half)
    {
        var reach = new Vector2(Words.Width, Words.Height) / 2 + new Vector2(Gap);
        var (room, away) = (half - reach, hole.Size / 2 + reach);
        var lowest = -room - new Vector2(0, HintRoom);
        bool isBelow = hole.Center.Y - away.Y >= lowest.Y;
        var place = hole.Center with { Y = hole.Center.Y + (isBelow == (number != Opposite) ? -away.Y : away.Y) };
        if (number == Beside || place.Y > room.Y || place.Y < lowest.Y || hole.Size.Y > half.Y * 0.9f)
            place = hole.Center with { X = hole.Center.X + (hole.Center.X > 0 ? -away.X : away.X) };
        return Vector2.Clamp(place, lowest, room);
    }

    /// <summary>What stays empty under words that ask for no tap.</summary>
    float HintRoom => Hint.Alpha == 0 ? Hint.Height : 0;

    bool IsFree(Vector2 place)
    {
        var reach = new Vector2(Words.Width, Words.Height) / 2;
        var (min, max) = (place - reach, place + reach);
        min.Y += HintRoom;
        return !_people.Exists(person => person.Min.X < max.X && person.Max.X > min.X && person.Min.Y < max.Y && person.Max.Y > min.Y);
    }

    void FindPeople(Vector2 half)
    {
        _people.Clear();
        _windows.Clear();
        UIManager.Instance.FindWindows(_windows);
        var camera = Camera.Main;
        if (_windows.Count > 0 || camera == null || !ZoneManager.IsInstall || ZonePlayer.OwnCharacter is not { } own)
            return;
        foreach (var character in ZoneManager.Instance.ZCCList)
        {
            if (character.uiBillboard is not { } billboard || billboard == null || !billboard.HasCharacter || character.charAi.DistanceSqr(own.charAi) > Nearby)
                continue;
            var body = billboard.BodyArea(camera);
            var (min, max) = (new Vector2(body.X / Screen.Aspect, body.Y), new Vector2(body.Right / Screen.Aspect, body.Bottom));
            _people.Add(new((min * 2 - Vector2.One) * half, (max * 2 - Vector2.One) * half));
        }
    }

    static void Cover(Widget widget, Vector2 min, Vector2 max)
    {
        widget.Enabled = max.X > min.X && max.Y > min.Y;
        widget.SetSize(max.X - min.X, max.Y - min.Y);
        widget.Transform.LocalPosition = new((min + max) / 2, 0);
    }
}
