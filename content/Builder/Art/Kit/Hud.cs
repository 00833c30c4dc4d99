/*
 * Builds the list of HUD sprites, each with a name, a size in units and a lambda that paints it
 * from fills, gradients, lines and blurred shadows. All keeps the simple sprites as inline lambdas
 * and passes the larger ones to methods. Medal paints a disc and finishes it with Rim, which the
 * portrait's ring also uses alone, so the two must agree on the radius. Drawing runs from back to
 * front, so the order of calls decides what stays visible.
 */
using SkiaSharp;
using static Builder.Art.Shades;
using static Builder.Art.Shapes;

namespace Builder.Art.Kit;

/// <summary>Draws sprites of the HUD. The backgrounds are dark, because the game world is visible behind them.</summary>
sealed class Hud(Palette colors)
{
    /// <summary>
    /// Looks the colour up in the theme at each use, because Palette keeps no property for it.
    /// </summary>
    SKColor Ink => colors["ink"];

    /// <summary>
    /// Builds the whole list at once, but a sprite is painted only when its lambda gets a canvas.
    /// In the glow, the gradient is clear at .74 × 64 = 47, strongest at about 52 and clear again
    /// at 64, so the ring from 46 to 64 shows no hard edge.
    /// </summary>
    public IEnumerable<Picture> All() =>
    [
        new("hud_skill", 104, 104, canvas => Medal(canvas, 104, down: false)),
        new("hud_skill_down", 104, 104, canvas => Medal(canvas, 104, down: true)),
        new("hud_skill_locked", 104, 104, canvas =>
        {
            canvas.Fill(Disc(52, 52, 26), Ink.Fade(.38f));
            canvas.Line(Disc(52, 52, 25.5f), colors.Gold.Fade(.16f), 1);
        }),
        new("hud_skill_main", 168, 168, canvas => Medal(canvas, 168, down: false)),
        new("hud_skill_main_down", 168, 168, canvas => Medal(canvas, 168, down: true)),
        // Blurred and plain sprites need only 1 pixel for each unit.
        new("hud_skill_glow", 128, 128, canvas => canvas.Fill(Ring(64, 64, outer: 64, inner: 46), Round(64, 64, 64, [colors.Amber.Fade(0), colors.Amber.Fade(.9f), colors.Amber.Fade(0)], [.74f, .82f, 1])), Scale: 1),
        new("hud_cooldown", 96, 96, canvas => canvas.Fill(Disc(48, 48, 48), SKColors.Black.Fade(.62f))),
        new("hud_cooldown_box", 96, 96, canvas => canvas.Fill(Box(0, 0, 96, 96, round: 5), SKColors.Black.Fade(.62f))),
        new("hud_portrait", 104, 104, canvas => Medal(canvas, 104, down: false)),
        new("hud_portrait_ring", 104, 104, canvas => Rim(canvas, 104, width: 4)),
        new("hud_buff_ring", 60, 60, canvas => canvas.Line(Disc(30, 30, 27.5f), SKColors.White, 3)),

        new("hud_joystick_base", 224, 224, Stick),
        new("hud_joystick_knob", 104, 104, canvas =>
        {
            canvas.Moved(0, 4, () => canvas.Soft(Disc(52, 52, 46), SKColors.Black.Fade(.5f), blur: 4));
            // The gradient starts 6 left of and 14 above the disc's centre, so the knob looks
            // round and lit from the upper left.
            canvas.Fill(Disc(52, 52, 46), Round(46, 38, 60, colors.Pale.Fade(.95f), colors.Gold.Dark(.35f).Fade(.95f)));
            canvas.Line(Disc(52, 52, 45), colors.Pale.Fade(.8f), 2);
            canvas.Line(Disc(52, 52, 30), colors["onAmber"].Fade(.25f), 2);
        }),
        new("hud_joystick_arrow", 48, 32, canvas => canvas.Fill(Path("M24 4 L44 28 L24 21 L4 28 Z"), colors.Pale.Fade(.85f))),

        new("hud_radar", 240, 240, canvas =>
        {
            canvas.Fill(Disc(120, 120, 118), Hex("#1A1C16F2"));
            canvas.InnerShadow(Disc(120, 120, 118), SKColors.Black.Fade(.6f), 0, 0, blur: 12);
        }, Scale: 1),
        new("hud_radar_ring", 256, 256, Radar),
        new("hud_radar_view", 160, 160, canvas => canvas.Fill(Path("M80 80 L24 0 H136 Z"), Round(80, 80, 84, colors.Pale.Fade(.5f), colors.Pale.Fade(0))), Scale: 1),

        new("hud_chat", 64, 64, Plate),
        new("hud_crest", 240, 84, Crest),
        new("hud_bar", 32, 32, canvas =>
        {
            canvas.Line(Box(-.5f, -.5f, 33, 33, round: 4), SKColors.Black.Fade(.8f), 1);
            canvas.Fill(Box(0, 0, 32, 32, round: 4), Hex("#14110EE0"));
            canvas.Line(Box(1, 1, 30, 30, round: 3), colors.Line, 1.5f);
        }),
        new("hud_hurt", 240, 135, canvas => canvas.Fill(Box(0, 0, 240, 135), Round(120, 67, 138, [colors["red"].Fade(0), colors["red"].Fade(.05f), Hex("#A01208").Fade(.85f)], [.5f, .66f, 1])), Scale: 1),
        new("hud_vignette", 240, 135, canvas => canvas.Fill(Box(0, 0, 240, 135), Round(120, 67, 140, [SKColors.Black.Fade(0), SKColors.Black.Fade(.55f)], [.55f, 1])), Scale: 1),
    ];

    /// <summary>The background of most HUD panels, with a thinner version of the windows' brass edge.</summary>
    void Plate(SKCanvas canvas)
    {
        var shape = Box(0, 0, 64, 64, round: 5);
        // The panel's fill is faded, so a shadow behind it could show through. Outside keeps the
        // shadow off the panel.
        canvas.Outside(shape, () => canvas.Moved(0, 2, () => canvas.Soft(shape, SKColors.Black.Fade(.5f), blur: 2.5f)));
        canvas.Fill(shape, Down(0, 64, Hex("#24170E").Fade(Frames.HudInk), Hex("#120B07").Fade(Frames.HudInk)));
        canvas.Line(Box(.75f, .75f, 62.5f, 62.5f, round: 4.5f), Down(0, 64, Hex("#A98A52").Fade(.85f), Hex("#6B5230").Fade(.75f)), 1.5f);
        canvas.Line(Box(2, 2, 60, 60, round: 3.5f), SKColors.Black.Fade(.45f), 1);
    }

    /// <summary>The background of the target's name and health, with a pointed end on both sides.</summary>
    void Crest(SKCanvas canvas)
    {
        var shape = Path("M26 3 H214 L236 42 L214 81 H26 L4 42 Z");
        canvas.Outside(shape, () => canvas.Moved(0, 2, () => canvas.Soft(shape, SKColors.Black.Fade(.55f), blur: 2)));
        canvas.Fill(shape, Down(0, 84, Hex("#2A1A0F").Fade(Frames.HudInk), Hex("#120B07").Fade(Frames.HudInk)));
        // This line is 3.5 wide and the brass one over it 2, which leaves .75 of dark on either
        // side.
        canvas.Line(shape, Hex("#0C0907"), 3.5f);
        canvas.Line(shape, Down(0, 84, Hex("#C29C5A"), Hex("#6B5230")), 2);
        canvas.Line(Path("M29 8 H211 L230 42 L211 76 H29 L10 42 Z"), colors.Gold.Fade(.22f), 1);
        foreach (var x in (float[])[5, 235])
        {
            // The dark diamond is 4 larger in both directions, so 2 units of it frame the bright
            // one. That one is 12 high around y = 42, hence its gradient from 36 to 48.
            canvas.Fill(Diamond(x, 42, 12, 16), Hex("#0C0907"));
            canvas.Fill(Diamond(x, 42, 8, 12), Down(36, 48, colors.Pale, Hex("#A47C42")));
        }
    }

    /// <summary>The round background of skills and portraits.</summary>
    void Medal(SKCanvas canvas, float size, bool down)
    {
        var half = size / 2;
        var shape = Disc(half, half, half - 5);
        // A pressed medal seems to sink: the shadow below it shrinks from 3 to 1, while the one
        // inside its upper edge grows from 2 to 5.
        canvas.Moved(0, down ? 1 : 3, () => canvas.Soft(Disc(half, half, half - 5), SKColors.Black.Fade(.7f), blur: 2));
        canvas.Fill(shape, Round(half, half * .8f, half, down ? Hex("#2B231B") : Hex("#43372A"), Hex("#1A1511")));
        canvas.InnerShadow(shape, SKColors.Black.Fade(.6f), 0, down ? 5 : 2, blur: down ? 6 : 4);
        // Comes last, because the ring has to cover the disc's edge. The size 168 gets a width of
        // 5, the size 104 gets 4.
        Rim(canvas, size, width: size > 120 ? 5 : 4);
    }

    /// <summary>A dull gold ring, lit from above, between two dark lines.</summary>
    void Rim(SKCanvas canvas, float size, float width)
    {
        // The radius must match the disc in Medal. The 5 units left around it hold the outer half
        // of the dark line: for size 104 and width 4, it ends at 47 + 3 = 50 of 52.
        float half = size / 2, radius = half - 5;
        canvas.Line(Disc(half, half, radius), Hex("#0C0907"), width + 2);
        // The gold is 3 narrower than the dark line, so 1.5 of dark remain on both sides at any
        // width.
        canvas.Line(Disc(half, half, radius), Down(0, size, Hex("#A98A52"), Hex("#5F4B2B")), width - 1);
        // The arc runs from 215 to 325 degrees, with its middle at 270, the top. Its outer edge
        // meets that of the gold: for width 4, 48 + .5 = 47 + 1.5.
        canvas.Line(Arc(half, half, radius + width / 2 - 1, start: 215, sweep: 110), colors.Pale.Fade(.55f), 1);
    }

    /// <summary>The base of the joystick, with an arrow for each direction.</summary>
    void Stick(SKCanvas canvas)
    {
        // The shade is even up to .4 × 108 = 43 from the centre and darkens from there to the
        // edge.
        canvas.Fill(Disc(112, 112, 108), Round(112, 112, 108, [SKColors.Black.Fade(.15f), SKColors.Black.Fade(.42f)], [.4f, 1]));
        canvas.Line(Disc(112, 112, 107), colors.Gold.Fade(.55f), 2);
        canvas.Line(Disc(112, 112, 74), colors.Pale.Fade(.16f), 1);
        // The arrow is drawn at the top, 85 to 98 from the centre and so between the lines at 74
        // and 107. Quarter turns give the other three.
        for (var side = 0; side < 4; side++)
            canvas.Turned(side * 90, 112, 112, () => canvas.Fill(Path("M112 14 L122 27 L112 23 L102 27 Z"), colors.Pale.Fade(.6f)));
    }

    /// <summary>The ring around the radar, with a mark for each compass direction.</summary>
    void Radar(SKCanvas canvas)
    {
        canvas.Soft(Ring(128, 130, outer: 121, inner: 114), SKColors.Black.Fade(.7f), blur: 2);
        // Two clear stops keep the middle free up to .68 × 119 = 81, so only the outer part
        // darkens.
        canvas.Fill(Disc(128, 128, 119), Round(128, 128, 119, [Ink.Fade(0), Ink.Fade(0), Ink.Fade(.6f)], [0, .68f, 1]));
        canvas.Line(Disc(128, 128, 120), Hex("#0C0907"), 7);
        canvas.Line(Disc(128, 128, 120), Down(8, 248, Hex("#A98A52"), Hex("#5F4B2B")), 4);
        canvas.Line(Arc(128, 128, 121.5f, start: 215, sweep: 110), colors.Pale.Fade(.6f), 1);
        // The marks sit on the ring, 128 - 8 = 120 from the centre. Even steps (0, 90, 180 and 270
        // degrees) get the large diamond, and only step 0 is pale. The lambda reads the loop's one
        // shared variable, so it has to run before the next step.
        for (var side = 0; side < 8; side++)
            canvas.Turned(side * 45, 128, 128, () => canvas.Fill(side % 2 == 0 ? Diamond(128, 8, 12, 12) : Diamond(128, 8, 6, 6), side == 0 ? colors.Pale : colors.Gold));
    }
}
