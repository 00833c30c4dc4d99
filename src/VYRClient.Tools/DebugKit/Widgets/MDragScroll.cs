using System.Numerics;
using Engine;

namespace Dowlit;

/// <summary>A scroll offset that is changed by dragging.</summary>
sealed class MDragScroll
{
    const float DragFrom = 10;

    public Vector2 Position;

    Vector2 _deltaDrag;

    /// <summary>Whether the press has become a drag. After the release, stays true until <see cref="Check"/> runs.</summary>
    public bool IsDrag { get; private set; }

    /// <summary>Scrolls by the current drag. Call it after drawing the scroll view.</summary>
    public void Check(Rect view)
    {
        if (!Gui.IsDown)
        {
            IsDrag = false;
            _deltaDrag = Vector2.Zero;
        }
        else if (Gui.IsOver(view))
        {
            Position = Vector2.Max(Vector2.Zero, Position - Gui.Drag);
            _deltaDrag += Gui.Drag;
            IsDrag |= _deltaDrag.Length() > DragFrom;
        }
    }
}
