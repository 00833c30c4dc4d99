/*
 * Keeps the caret and selection state of a label and adds both to its mesh. ShowCaret stores the
 * state and scrolls a one-line text until the caret is visible. Fill then draws the selection
 * beneath the letters and the caret above them, after laying out the text that both depend on.
 */
namespace Engine;

// Caret and selection of an input field.
public sealed partial class Label
{
    const float CaretWidth = 2;

    bool _hasCaret, _isBlinkOn;
    int _caret, _selectionStart, _selectionEnd;
    float _scrolled;
    Color _caretColor;

    /// <summary>
    /// Blinking hides only the caret; the selection depends on _hasCaret and stays.
    /// </summary>
    internal bool ShowsCaret { get => _isBlinkOn; set { _isBlinkOn = value; Changed(); } }

    internal void ShowCaret(bool on, int caret, int anchor, Color color)
    {
        _hasCaret = on;
        _isBlinkOn = on;
        _caret = caret;
        _selectionStart = Math.Min(caret, anchor);
        _selectionEnd = Math.Max(caret, anchor);
        _caretColor = color;
        ScrollToCaret();
        Changed();
    }

    void ScrollToCaret()
    {
        if (_overflow != Overflow.Line)
            return;
        // The caret's X and the text width below must come from the current layout.
        LayOut();
        var at = _layout.CaretAt(_caret).X;
        var room = RawWidth - CaretWidth;
        // With room 98, a caret at 150 and no scrolling yet, this scrolls by 52.
        if (at - _scrolled > room)
            _scrolled = at - room;
        if (at < _scrolled)
            _scrolled = at;
        // Scrolls back when the text gets shorter, so that no gap stays behind its end.
        _scrolled = Math.Clamp(_scrolled, 0, Math.Max(0, _layout.Width - room));
    }

    bool IsOutside(float left, float advance)
    {
        var rect = LocalRect;
        // A letter may stick out on the right by up to 30% of its advance before it is dropped.
        return left < rect.X - 1 || left + advance > rect.Right + advance * 0.3f;
    }

    void FillSelection(UIMesh mesh)
    {
        if (!_hasCaret || _selectionStart == _selectionEnd)
            return;
        var rect = LocalRect;
        var color = UIMesh.Pack(new Color(0.91f, 0.61f, 0.18f, 0.45f * Color.A));
        for (var i = 0; i < _layout.Lines.Count; i++)
        {
            var line = _layout.Lines[i];
            float from = float.MaxValue, to = float.MinValue;
            for (var g = line.Start; g < line.End; g++)
            {
                var glyph = _layout.Glyphs[g];
                if (glyph.At < _selectionStart || glyph.At >= _selectionEnd)
                    continue;
                from = Math.Min(from, glyph.X);
                to = Math.Max(to, glyph.X + glyph.Advance);
            }
            // Without a selected glyph in this line, from and to keep their start values and
            // nothing is drawn.
            if (from >= to)
                continue;
            var (left, baseLine) = PlaceOf(i);
            from = Math.Max(left + from, rect.X);
            to = Math.Min(left + to, rect.Right);
            if (from < to)
                FillLineHeight(mesh, from, to, baseLine, color);
        }
    }

    void FillCaret(UIMesh mesh)
    {
        if (!_hasCaret || !_isBlinkOn)
            return;
        var pen = CaretAt(_caret);
        FillLineHeight(mesh, pen.X, pen.X + CaretWidth, pen.Y, UIMesh.Pack(_caretColor with { A = Color.A }));
    }

    void FillLineHeight(UIMesh mesh, float left, float right, float baseLine, uint color) =>
        mesh.Rectangle(texture: null, left, baseLine - Font.Descent * _shownSize, right, baseLine + Font.Ascent * _shownSize, u0: 0, v0: 0, u1: 1, v1: 1, color);
}
