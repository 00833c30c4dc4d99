/*
 * Turns a slider into a scroll bar by resizing and moving its foreground within the track. The
 * inherited setters end in Show, which lays out the foreground from Value and BarSize. A touch
 * takes the opposite way: the slider passes its position on the track to ValueAt, whose result
 * becomes Value. Both ways use SizeOn, so that the bar's drawn length and its response to a drag
 * agree.
 */
using System.Numerics;

namespace Engine;

/// <summary>A slider whose foreground is as long as the visible fraction of the content.</summary>
public sealed class ScrollBar : Slider
{
    const float ShortestThumb = 40;

    float _barSize = 1;

    /// <summary>The visible fraction of the content, 0 to 1.</summary>
    public float BarSize
    {
        get => _barSize;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_barSize == value)
                return;
            _barSize = value;
            Show();
        }
    }

    protected override float ValueAt(float share)
    {
        var size = SizeOn(IsVertical ? Track.Height : Track.Width);
        // The bar's middle goes to the touch: with size 0.2 a share of 0.1 gives 0, and 0.9 gives
        // 1. Results beyond that range are clamped by Set. A bar that fills the track cannot move,
        // and would divide by zero.
        return size >= 1 ? 0 : (share - size / 2) / (1 - size);
    }

    protected override void Show()
    {
        if (Object == null || Foreground == null)
            return;
        var track = Track;
        var length = IsVertical ? track.Height : track.Width;
        var size = SizeOn(length);
        // Only the track left free by the bar counts: length 400, size 0.25 and value 0.5 start it
        // at 150.
        var start = (1 - size) * (IsReversed ? 1 - Value : Value) * length;
        var share = Foreground.Pivot.Share();
        var at = Foreground.Transform.LocalPosition;
        if (IsVertical)
        {
            Foreground.Height = length * size;
            Foreground.Transform.LocalPosition = new Vector3(at.X, track.Y + start + length * size * share.Y, at.Z);
        }
        else
        {
            Foreground.Width = length * size;
            Foreground.Transform.LocalPosition = new Vector3(track.X + start + length * size * share.X, at.Y, at.Z);
        }
    }

    /// <summary>
    /// On a track of 200 the bar takes at least 0.2 of it; on one shorter than 40, all of it.
    /// </summary>
    float SizeOn(float length) => length <= 0 ? 1 : Math.Min(1, Math.Max(_barSize, ShortestThumb / length));
}
