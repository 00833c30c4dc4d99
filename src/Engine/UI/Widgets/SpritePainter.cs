using System.Numerics;

namespace Engine;

/// <summary>Writes a sprite's quads, stretched, tiled or filled.</summary>
readonly ref struct SpritePainter
{
    readonly UIMesh _mesh;
    readonly Texture? _texture;
    readonly AtlasSprite? _info;
    readonly uint _color;
    readonly bool _flipY;
    /// <summary>The widget's rectangle, with the part that the sprite draws outside of it, and its texture coordinates.</summary>
    readonly float _left, _bottom, _right, _top, _u0, _v0, _u1, _v1;

    public SpritePainter(UIMesh mesh, SkinSprite? sprite, Rect rect, uint color, bool flipY)
    {
        _mesh = mesh;
        _color = color;
        _flipY = flipY;
        _left = rect.X;
        _bottom = rect.Y;
        _right = rect.Right;
        _top = rect.Bottom;
        _u1 = 1;
        _v1 = 1;
        if (sprite is null)
            return;
        _info = sprite.Info;
        _texture = sprite.Page;
        _left -= _info.Beyond.Left;
        _right += _info.Beyond.Right;
        _top += _info.Beyond.Top;
        _bottom -= _info.Beyond.Bottom;
        _u0 = _info.X / (float)_texture.Width;
        _u1 = (_info.X + _info.Width) / (float)_texture.Width;
        _v0 = _info.Y / (float)_texture.Height;
        _v1 = (_info.Y + _info.Height) / (float)_texture.Height;
        if (flipY)
            (_v0, _v1) = (_v1, _v0);
    }

    public void Stretch() => DrawPart(_left, _bottom, _right, _top);

    public void FillStraight(FillDirection direction, float amount)
    {
        if (amount <= 0)
            return;
        float width = (_right - _left) * amount, height = (_top - _bottom) * amount;
        switch (direction)
        {
            case FillDirection.Right: DrawPart(_left, _bottom, _left + width, _top); break;
            case FillDirection.Left: DrawPart(_right - width, _bottom, _right, _top); break;
            case FillDirection.Up: DrawPart(_left, _bottom, _right, _bottom + height); break;
            default: DrawPart(_left, _top - height, _right, _top); break;
        }
    }

    public void Tile()
    {
        float width = _info!.OwnWidth, height = _info.OwnHeight;
        if (width < 1 || height < 1)
            return;
        for (var y = _top; y > _bottom + 0.01f; y -= height)
        {
            var partY = Math.Min(1, (y - _bottom) / height);
            for (var x = _left; x < _right - 0.01f; x += width)
            {
                // A tile at the edge loses its right or lower part: _u0 and _v0 are its upper left corner.
                var partX = Math.Min(1, (_right - x) / width);
                _mesh.Rectangle(_texture, x, y - height * partY, x + width * partX, y, _u0, _v0, _u0 + (_u1 - _u0) * partX, _v0 + (_v1 - _v0) * partY, _color);
            }
        }
    }

    /// <summary>Fills a fan clockwise around the lower left corner, the middle of the lower edge or the centre.</summary>
    public void FillRound(FillDirection direction, float amount)
    {
        if (amount <= 0)
            return;
        var (center, start, sweep) = direction switch
        {
            FillDirection.Radial90 => (new Vector2(0, 0), 0f, 90f),
            FillDirection.Radial180 => (new Vector2(0.5f, 0), -90f, 180f),
            _ => (new Vector2(0.5f, 0.5f), 0f, 360f),
        };
        var end = sweep * amount;
        if (amount >= 1 && direction == FillDirection.Radial360)
        {
            Stretch();
            return;
        }
        var from = EdgePoint(center, start);
        var at = 0f;
        while (at < end - 1e-3f)
        {
            var next = Math.Min(NextCorner(center, start, at), end);
            var to = EdgePoint(center, start + next);
            var quad = _mesh.Quad(_texture);
            SetVertex(ref quad[0], center);
            SetVertex(ref quad[1], from);
            SetVertex(ref quad[2], to);
            SetVertex(ref quad[3], to);
            from = to;
            at = next;
        }
    }

    /// <summary>Returns the angle of the first corner beyond <paramref name="after"/>. Both angles are in degrees, clockwise from <paramref name="start"/>.</summary>
    /// <param name="center">as fractions of the rectangle's width and height</param>
    float NextCorner(Vector2 center, float start, float after)
    {
        var nearest = float.MaxValue;
        for (var i = 0; i < 4; i++)
        {
            var to = (new Vector2(i & 1, i >> 1) - center) * new Vector2(_right - _left, _top - _bottom);
            if (to.LengthSquared() < 1e-6f)
                continue;
            var angle = MathF.Atan2(to.X, to.Y) * (180 / MathF.PI);
            var along = ((angle - start) % 360 + 360) % 360;
            if (along > after + 1e-2f && along < nearest)
                nearest = along;
        }
        return nearest;
    }

    /// <summary>The point on the rectangle's edge in a direction, as fractions of width and height. 0 degrees points up, 90 right.</summary>
    Vector2 EdgePoint(Vector2 center, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        var direction = new Vector2(sin / (_right - _left), cos / (_top - _bottom));
        var reach = float.MaxValue;
        if (direction.X > 1e-9f)
            reach = Math.Min(reach, (1 - center.X) / direction.X);
        if (direction.X < -1e-9f)
            reach = Math.Min(reach, -center.X / direction.X);
        if (direction.Y > 1e-9f)
            reach = Math.Min(reach, (1 - center.Y) / direction.Y);
        if (direction.Y < -1e-9f)
            reach = Math.Min(reach, -center.Y / direction.Y);
        return reach == float.MaxValue ? center : Vector2.Clamp(center + direction * reach, Vector2.Zero, Vector2.One);
    }

    void SetVertex(ref UIVertex vertex, Vector2 share) => _mesh.Set(ref vertex,
        _left + (_right - _left) * share.X, _bottom + (_top - _bottom) * share.Y,
        _u0 + (_u1 - _u0) * share.X, _v1 + (_v0 - _v1) * share.Y, _color);

    /// <summary>Draws the stretched sprite, clipped to a part of its rectangle.</summary>
    void DrawPart(float left, float bottom, float right, float top)
    {
        if (_info is not { IsSliced: true })
        {
            DrawSlice(_left, _bottom, _right, _top, _u0, _v0, _u1, _v1, left, bottom, right, top);
            return;
        }
        var border = _info.Border;
        // The edges that keep their size: the border, and the part that is drawn outside the widget.
        var beyond = _info.Beyond;
        // Texture pixels per canvas unit.
        var scale = _info.Scale;
        float borderLeft = border.Left + beyond.Left, borderRight = border.Right + beyond.Right,
            borderTop = border.Top + beyond.Top, borderBottom = border.Bottom + beyond.Bottom;
        // In a rectangle too small for them the borders shrink evenly.
        var squeezeX = Math.Min(1, (_right - _left) / Math.Max(borderLeft + borderRight, 1e-3f));
        var squeezeY = Math.Min(1, (_top - _bottom) / Math.Max(borderTop + borderBottom, 1e-3f));
        if (_flipY)
            (borderTop, borderBottom) = (borderBottom, borderTop);
        float du = (_u1 - _u0) / _info.Width * scale, dv = (_v1 - _v0) / _info.Height * scale;
        Span<float> x = [_left, _left + borderLeft * squeezeX, _right - borderRight * squeezeX, _right];
        Span<float> u = [_u0, _u0 + borderLeft * du, _u1 - borderRight * du, _u1];
        Span<float> y = [_top, _top - borderTop * squeezeY, _bottom + borderBottom * squeezeY, _bottom];
        Span<float> v = [_v0, _v0 + borderTop * dv, _v1 - borderBottom * dv, _v1];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
                DrawSlice(x[column], y[row + 1], x[column + 1], y[row], u[column], v[row], u[column + 1], v[row + 1], left, bottom, right, top);
        }
    }

    /// <summary>Draws a part of the texture into a rectangle, clipped to the cut rectangle. Y points up, v down.</summary>
    void DrawSlice(float left, float bottom, float right, float top, float uLeft, float vTop, float uRight, float vBottom,
        float cutLeft, float cutBottom, float cutRight, float cutTop)
    {
        float fromX = Math.Max(left, cutLeft), toX = Math.Min(right, cutRight), fromY = Math.Max(bottom, cutBottom), toY = Math.Min(top, cutTop);
        if (toX - fromX < 1e-4f || toY - fromY < 1e-4f)
            return;
        float du = (uRight - uLeft) / (right - left), dv = (vBottom - vTop) / (top - bottom);
        _mesh.Rectangle(_texture, fromX, fromY, toX, toY,
            uLeft + (fromX - left) * du, vTop + (top - toY) * dv, uLeft + (toX - left) * du, vTop + (top - fromY) * dv, _color);
    }
}
