using System.Numerics;
using Engine;

namespace M;

/// <summary>A field of hue and saturation, a brightness slider, a grey ramp and a swatch.</summary>
public class MColorPicker
{
    public const float UIWidth = 80, UIHeight = 0;

    public static readonly Rect MinRect = new(0, 0, 150, 40);

    public readonly bool isShowSaturation;
    public Rect rect;
    public Texture colorPicker = null!, displayPicker = null!, saturationTexture = null!;
    public int textureWidth, textureHeight;
    /// <summary>An offset from -1 to 1 that is added to red, green and blue.</summary>
    public float brightness;
    public Action<Color>? ChangeColorAction;

    Color _color, _lastSetColor, _prevColor;

    public MColorPicker(bool isShowSaturation = true)
    {
        this.isShowSaturation = isShowSaturation;
        SetRect(MinRect);
    }

    /// <summary>The picked colour, without the brightness.</summary>
    public Color color => _color;

    public void SetRect(Rect rect)
    {
        this.rect = rect with { Width = Math.Max(rect.Width, MinRect.Width), Height = Math.Max(rect.Height, MinRect.Height) };
        var width = (int)(this.rect.Width - UIWidth);
        var height = (int)(this.rect.Height - UIHeight);
        if (width == textureWidth && height == textureHeight)
            return;
        textureWidth = width;
        textureHeight = height;
        buildTexture();
    }

    public void buildTexture()
    {
        EngineObject.Destroy(colorPicker);
        EngineObject.Destroy(saturationTexture);
        colorPicker = MUtilColor.Paint(MUtilColor.NewTexture(textureWidth, textureHeight),
            (x, y) => MUtilColor.ConvertHsvToRgb(x * (360f / textureWidth), (float)y / textureHeight, 1));
        displayPicker = colorPicker;
        // Despite its name, saturationTexture is a ramp from black to white.
        saturationTexture = MUtilColor.Paint(MUtilColor.NewTexture(width: 20, textureHeight), (_, y) => Color.Lerp(Color.Black, Color.White, (float)y / textureHeight));
    }

    [PublicAPI]
    public void SetColor(Color color)
    {
        _color = color;
        _lastSetColor = color;
        _prevColor = color;
    }

    public void DrawGUI()
    {
        var field = new Rect(rect.X, rect.Y, textureWidth, textureHeight);
        Gui.CaptureInput(field);
        Gui.Picture(field, displayPicker, Color.White);
        var isPicking = Gui.IsDown && Gui.IsOver(field);
        if (isPicking)
        {
            var position = Gui.Pointer - new Vector2(field.X, field.Y);
            var x = Math.Clamp((int)position.X, 0, textureWidth - 1);
            var y = Math.Clamp(textureHeight - (int)position.Y, 0, textureHeight - 1);
            _color = MUtilColor.GetPixel(colorPicker, x, y);
        }
        var before = brightness;
        brightness = Gui.VerticalSlider(field with { X = field.Right + 3, Width = 10 }, brightness, 1, -1);
        if (isPicking || brightness != before)
            // Adds 1 to the alpha, because _color is transparent until a colour is picked.
            _lastSetColor = new Color(_color.R + brightness, _color.G + brightness, _color.B + brightness, _color.A + 1);
        var brightnessRamp = saturationTexture;
        Gui.Picture(field with { X = field.Right + 20, Width = 20 }, brightnessRamp, Color.White);
        Gui.Fill(new Rect(field.Right + 45, rect.Y, 30, 20), _lastSetColor);
        if (_lastSetColor == _prevColor)
            return;
        _prevColor = _lastSetColor;
        ChangeColorAction?.Invoke(_lastSetColor);
    }
}
