/*
 * Builds the slot and seal sprites for each grade, and three slots for other states. All makes one
 * picture per grade, and its lambda calls Slot or Seal with that grade when it gets a canvas. The
 * grade picks the colour from the palette and also decides how much decoration is added.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws item slots in the colours of the item grades, and the seals of pet grades.</summary>
sealed class Slots(Palette colors)
{
    /// <summary>
    /// The palette must have a colour for each grade from 0 to this one. Grade 0 has a slot but no
    /// seal.
    /// </summary>
    const int TopGrade = 7;

    public IEnumerable<Picture> All() =>
    [
        .. Enumerable.Range(0, TopGrade + 1).Select(grade => new Picture(grade == 0 ? "slot" : $"slot_{grade}", 96, 96, canvas => Slot(canvas, grade))),
        .. Enumerable.Range(1, TopGrade).Select(grade => new Picture($"pet_grade_{grade}", 64, 64, canvas => Seal(canvas, colors.Grade(grade), grade))),
        new("slot_on", 96, 96, canvas =>
        {
            var shape = Box(0, 0, 96, 96, round: 5);
            canvas.Outside(shape, () => canvas.Soft(shape, colors.Amber, blur: 4));
            // The middle is left unfilled, so whatever lies under this sprite stays visible.
            canvas.Line(Box(1, 1, 94, 94, round: 4), colors["mainEdge"], 3);
            canvas.InnerShadow(shape, colors.Amber.Fade(.5f), 0, 0, blur: 5);
        }),
        new("slot_free", 96, 96, canvas =>
        {
            canvas.Fill(Box(6, 6, 84, 84, round: 5), colors["ink"].Fade(.38f));
            canvas.Line(Box(6.5f, 6.5f, 83, 83, round: 4.5f), colors.Gold.Fade(.16f), 1);
        }),
        new("slot_locked", 96, 96, canvas => canvas.Fill(Box(0, 0, 96, 96, round: 5), SKColors.Black.Fade(.62f))),
    ];

    void Slot(SKCanvas canvas, int grade)
    {
        var color = colors.Grade(grade);
        var shape = Box(0, 0, 96, 96, round: 5);
        var strength = grade == 0 ? .22f : .42f;
        canvas.Fill(shape, Round(48, 40, 62, Hex("#21170F").Mix(color, strength), Hex("#170F0A")));
        // Decoration grows with the grade: rays from 5, a second inner line from 6. The rays reach
        // 80 from the middle, far past the edge, so Inside has to cut them.
        if (grade >= 5)
            canvas.Inside(shape, () => Rays(canvas, color, grade));
        canvas.InnerShadow(shape, SKColors.Black.Fade(.55f), 0, 0, blur: 4);
        canvas.Fill(Box(5, 2, 86, 1), color.Light(.5f).Fade(.3f));
        canvas.Line(Box(1, 1, 94, 94, round: 4), Down(0, 96, color.Light(.18f), color.Dark(.12f)), 2);
        if (grade >= 6)
            canvas.Line(Box(4.5f, 4.5f, 87, 87, round: 2), color.Fade(.4f), 1);
    }

    /// <summary>Draws rays behind the item, for the three highest grades.</summary>
    static void Rays(SKCanvas canvas, SKColor color, int grade)
    {
        // Gives 8, 12 and 16 rays for the grades 5, 6 and 7.
        var rays = 8 + (grade - 5) * 4;
        var light = Star(48, 46, rays, outer: 80, inner: 5, turn: 7);
        canvas.Fill(light, Round(48, 46, 64, color.Light(.25f).Fade(.3f), color.Fade(0)));
    }

    void Seal(SKCanvas canvas, SKColor color, int grade)
    {
        var shape = Star(32, 32, rays: 8, outer: 30, inner: 26);
        canvas.Moved(0, 1.5f, () => canvas.Soft(shape, SKColors.Black.Fade(.6f), blur: 1.5f));
        canvas.Fill(shape, Down(2, 62, color.Light(.3f), color.Dark(.45f)));
        // Darker at the top than at the bottom, the reverse of the rim, so the middle looks
        // hollow.
        canvas.Fill(Disc(32, 32, 21), Down(11, 53, color.Dark(.6f), color.Dark(.25f)));
        canvas.Line(Disc(32, 32, 21), color.Light(.45f), 1.5f);
        // Draws as many stars as the pet's grade.
        for (var i = 0; i < grade; i++)
        {
            // Spreads the stars evenly around the top. Grade 2 gives -23 and 23 degrees. From
            // grade 3 the step shrinks, so grade 7 has steps of 15.8 and ends at 47.3. Dividing by
            // 2f keeps the half steps that even grades need.
            var angle = (i - (grade - 1) / 2f) * 46 / Math.Max(1, grade / 2.4f);
            canvas.Turned(angle, 32, 32, () => canvas.Fill(Star(32, 20, rays: 5, outer: 5.4f, inner: 2.3f), colors.Pale));
        }
        canvas.Fill(Path("M32 26 L38 34 L32 46 L26 34 Z"), Down(26, 46, color.Light(.7f), color));
    }
}
