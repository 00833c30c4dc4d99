using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Numbers that come together stand beside each other, or else a line higher, and not on each other. A word stays over its number.</summary>
public partial class WorldDamageCard
{
    const int MostLines = 8;

    /// <summary>What a line needs, as a share of its letters' size.</summary>
    const float LineShare = 0.85f;

    /// <summary>Half its width and so many of its heights is how far aside a number goes before it rather goes up.</summary>
    const float FarthestAside = 4;

    /// <summary>The word over the number of a critical hit: its middle above the number's in metres, and its size in units of the canvas.</summary>
    const float WordAbove = 0.65f, WordWidth = 152, WordHeight = 38;

    static readonly List<Rect> Taken = [];

    /// <summary>Those over the dead too, who have left the zone's register.</summary>
    static readonly List<WorldDamageCard> Shown = [];

    protected override void OnEnabled() => Shown.Add(this);

    void StepAside(Transform parent)
    {
        if (damageType == eDamageType.Critical_I)
        {
            if (parent.GetComponent<WorldCharacterBillBoard>() is { DamageCards: [.., { damageType: eDamageType.Critical } number] })
                _offset = number._offset + Vector3.UnitY * WordAbove;
            return;
        }
        if (Camera.Main is not { } camera || camera == null)
            return;
        Taken.Clear();
        foreach (var other in Shown)
        {
            if (other != this && other.damageType != eDamageType.Critical_I)
                Taken.Add(other.Area(camera));
        }
        var area = Area(camera);
        var way = (FindRoom(area) - area.Center) / camera.ScreenShare(Transform.Position, 1);
        _offset += new Vector3(way, 0);
    }

    /// <summary>Names of two lines reach up to where numbers set out.</summary>
    void RiseOverName(Transform parent)
    {
        if (damageType == eDamageType.Critical_I || Camera.Main is not { } camera || camera == null
            || parent.GetComponent<WorldCharacterBillBoard>() is not { IsNameShown: true } billboard)
            return;
        var (name, area) = (billboard.NameArea(camera), Area(camera));
        if (name.Overlaps(area))
            _offset.Y += (name.Bottom - area.Y) / camera.ScreenShare(Transform.Position, 1);
    }

    /// <summary>On the screen, in shares of its height, once it has swelled; with the room for its word.</summary>
    public Rect Area(Camera camera)
    {
        var middle = camera.WorldToViewport(Transform.Position);
        var (metre, unit) = (camera.ScreenShare(Transform.Position, 1), camera.ScreenShare(Transform.Position, Transform.Parent!.WorldScale.X));
        var (width, height) = (textField.Width * unit, textField.FontSize * LineShare * unit);
        var bottom = middle.Y - height / 2;
        if (damageType == eDamageType.Critical)
            (width, height) = (MathF.Max(width, WordWidth * unit), height / 2 + WordAbove * metre + WordHeight / 2 * unit);
        return new Rect(middle.X * Screen.Aspect - width / 2, bottom, width, height);
    }

    /// <returns>the middle of the nearest free place, or of the number's own where there is none</returns>
    static Vector2 FindRoom(Rect area)
    {
        var (home, gap) = (area.Center, area.Height / 3);
        for (var line = 0; line < MostLines; line++, area = area with { Y = area.Y + area.Height })
        {
            if (IsFree(area))
                return area.Center;
            var nearest = area.Width / 2 + area.Height * FarthestAside;
            Vector2? found = null;
            foreach (var other in Taken)
            {
                for (var side = 0; side < 2; side++)
                {
                    var aside = area with { X = side == 0 ? other.X - area.Width - gap : other.Right + gap };
                    if (MathF.Abs(aside.X - area.X) >= nearest || !IsFree(aside) || NameCrowd.IsBehindHud(aside))
                        continue;
                    (nearest, found) = (MathF.Abs(aside.X - area.X), aside.Center);
                }
            }
            if (found is { } center)
                return center;
        }
        return home;
    }

    static bool IsFree(in Rect area)
    {
        foreach (var other in Taken)
        {
            if (other.Overlaps(area))
                return false;
        }
        return true;
    }
}
