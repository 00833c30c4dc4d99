/*
 * Builds the helmets of four classes, in a common and a legendary version, with the same
 * `Hair.Alone` call that serves the hairstyles. Each style method receives the model and a colour
 * and adds its parts to the head bone. There are two bases: `Shell`, a metal dome, and `Hood`, a
 * piece of cloth. The other styles call one of them first and then add horns, crests, wings or
 * crystals at heights that fit that base, so a change to a base affects every style on top of it.
 */
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Helmets, which cover the whole scalp because they replace the hair.</summary>
public static class Helmets
{
    /// <summary>
    /// `Hood` is used directly by two recipes that differ only in colour. The legendary versions
    /// have more triangles, for their added parts.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("helmet_warrior", Step: 0.0100f, Triangles: 3800, () => Hair.Alone(Horned, 0x9DA5B2)),
        new("helmet_assassin", 0.0100f, 3000, () => Hair.Alone(Hood, 0x4E3F63)),
        new("helmet_archer", 0.0100f, 3800, () => Hair.Alone(Crested, 0xB9C2C9)),
        new("helmet_sorcerer", 0.0100f, 3000, () => Hair.Alone(Hood, 0x93385A)),
        new("helmet_warrior_legend", 0.0100f, 5000, () => Hair.Alone(DragonCrest, 0xC98F3C)),
        new("helmet_assassin_legend", 0.0100f, 3600, () => Hair.Alone(Mask, 0xCFC7B8)),
        new("helmet_archer_legend", 0.0100f, 5000, () => Hair.Alone(Winged, 0xE2B860)),
        new("helmet_sorcerer_legend", 0.0100f, 3600, () => Hair.Alone(Crown, 0xB9D2F2)),
    ];

    /// <summary>Adds a dome with cheek guards.</summary>
    static void Shell(SdfModel to, PartMaterial material)
    {
        // This is the opening, not a solid part: an ellipsoid around the eyes, blended into a box
        // over the mouth and chin. It is cut from the dome and also shapes the border.
        var face = Ball(V(0, 1.556f, 0.17f), V(0.104f, 0.084f, 0.14f)).Melt(Box(V(0, 1.450f, 0.19f), V(0.046f, 0.100f, 0.13f), round: 0.02f), 0.04f);
        // The box cuts the dome off level at y = 1.70 - 0.272 = 1.428 and is high enough to leave
        // the top whole.
        var dome = Ball(V(0, 1.592f, -0.008f), V(0.170f, 0.172f, 0.178f)).Melt(Ball(V(0, 1.490f, -0.014f), V(0.142f, 0.080f, 0.146f)), 0.06f).And(SharpBox(V(0, 1.70f, 0), V(0.4f, 0.272f, 0.4f)));
        // This must come before the parts are added, as the `onlyOn` filters below look for the
        // metal version. It changes only the local parameter, so the callers' horns and crests
        // still use the material they passed in.
        material = material.Metal();
        to.Add(dome.Cut(face), material, Person.HeadBone, melt: 0);
        // Makes a raised border around the opening: the dome grown by 0.009, limited to a strip of
        // 0.019 next to the face.
        to.Add(dome.Grow(0.009f).And(face.Grow(0.019f)).Cut(face), material * 0.58f, Person.HeadBone, melt: 0);
        // A band and a rib on the dome, then the neck guard.
        to.Paint(SharpBox(V(0, 1.585f, 0), V(0.4f, 0.016f, 0.4f)), material * 0.58f, onlyOn: material);
        // The rib is 0.032 wide and starts at the height of the band's middle, so the two join.
        // `onlyOn` keeps the paint off the border.
        to.Paint(SharpBox(V(0, 1.78f, 0), V(0.016f, 0.195f, 0.4f)), material * 0.58f, onlyOn: material);
        // A thin cone that widens downwards, of which the box keeps only the part behind z = -0.04
        // and between the heights 1.39 and 1.48.
        var neck = Cone(V(0, 1.510f, -0.020f), V(0, 1.370f, -0.040f), 0.136f, 0.184f).Shell(0.013f).And(Box(V(0, 1.435f, -0.26f), V(0.4f, 0.045f, 0.22f), round: 0.01f));
        to.Add(neck, material * 0.88f, Person.HeadBone, melt: 0);
        // The filter must have the same factor, 0.88, as the neck guard above, or it will not
        // match.
        to.Paint(SharpBox(V(0, 1.395f, -0.2f), V(0.4f, 0.016f, 0.3f)).And(neck.Grow(0.02f)), material * 0.58f, onlyOn: material * 0.88f);
    }

    static void Horned(SdfModel to, PartMaterial material)
    {
        Shell(to, material);
        // The horns start at x = 0.150, just inside the dome, so their roots are hidden.
        BothSides((side, _) => to.Add(Tube(0.034f, 0.008f, V(side * 0.150f, 1.655f, 0), V(side * 0.225f, 1.690f, 0.010f), V(side * 0.245f, 1.790f, 0.020f)), material * 1.1f, Person.HeadBone, melt: 0.01f));
    }

    /// <summary>
    /// The crest is hollowed by an ellipsoid 0.010 smaller than the dome in each direction, so its
    /// lower edge is sunk into the metal and no gap shows. `DragonCrest` uses the same ellipsoid.
    /// </summary>
    static void Crested(SdfModel to, PartMaterial material)
    {
        Shell(to, material);
        // A tall crest from the forehead to the back of the head.
        to.Add(Ball(V(0, 1.655f, -0.040f), V(0.020f, 0.165f, 0.190f)).Cut(Ball(V(0, 1.590f, -0.008f), V(0.160f, 0.162f, 0.168f))).Cut(SharpBox(V(0, 1.40f, 0), V(0.3f, 0.15f, 0.4f))), material * 0.5f, Person.HeadBone, melt: 0);
    }

    /// <summary>Adds a hood of cloth that falls from the forehead to the shoulders in one piece.</summary>
    static void Hood(SdfModel to, PartMaterial material)
    {
        // The opening runs down from the face to the throat, where the cone narrows it.
        var face = Ball(V(0, 1.552f, 0.19f), V(0.124f, 0.134f, 0.17f)).Melt(Cone(V(0, 1.46f, 0.20f), V(0, 1.34f, 0.22f), 0.070f, 0.030f), 0.06f);
        // Four parts blend into one cloth: the head, a tip at the back, a peak above the forehead
        // and a wide cone over the shoulders. The box ends it level at 1.66 - 0.345 = 1.315.
        var cloth = Ball(V(0, 1.590f, -0.014f), V(0.180f, 0.184f, 0.186f)).Melt(Cone(V(0, 1.66f, -0.09f), V(0, 1.61f, -0.210f), 0.110f, 0.045f), 0.12f)
            .Melt(Cone(V(0, 1.740f, 0.01f), V(0, 1.745f, 0.120f), 0.066f, 0.030f), 0.09f)
            .Melt(Cone(V(0, 1.47f, -0.030f), V(0, 1.36f, -0.020f), 0.130f, 0.190f), 0.07f).And(SharpBox(V(0, 1.66f, 0), V(0.4f, 0.345f, 0.5f)));
        to.Add(cloth.Cut(face), material, Person.HeadBone, melt: 0);
        // The same kind of raised border as in `Shell`, here 0.020 wide.
        to.Add(cloth.Grow(0.010f).And(face.Grow(0.020f)).Cut(face), material * 0.72f, Person.HeadBone, melt: 0);
        // The hem, and the seam from the top of the head to the neck.
        to.Paint(SharpBox(V(0, 1.320f, 0), V(0.5f, 0.028f, 0.5f)), material * 0.66f);
        to.Paint(SharpBox(V(0, 1.60f, -0.20f), V(0.007f, 0.30f, 0.22f)), material * 0.72f, onlyOn: material);
    }

    /// <summary>Adds a helmet with a crest and horns, too bright to look like hair.</summary>
    static void DragonCrest(SdfModel to, PartMaterial material)
    {
        Shell(to, material);
        var comb = Ball(V(0, 1.640f, -0.045f), V(0.030f, 0.178f, 0.196f)).Cut(Ball(V(0, 1.590f, -0.008f), V(0.160f, 0.162f, 0.168f))).Cut(SharpBox(V(0, 1.40f, 0), V(0.3f, 0.13f, 0.4f)));
        for (var i = 0; i < 4; i++)
        {
            // SinCos returns the sine first, so `back` is the sine. The angles are -6, 23, 52 and
            // 81 degrees from the top towards the back.
            var (back, up) = MathF.SinCos((i * 29 - 6) * MathF.PI / 180);
            // The notches are centred 0.008 outside the comb's edge and have a radius of 0.026, so
            // each bites about 0.018 deep and leaves spikes between them.
            comb = comb.Cut(Ball(V(0, 1.640f + up * 0.186f, -0.045f - back * 0.204f), V(0.1f, 0.026f, 0.026f)));
        }
        to.Add(comb, material * 1.1f, Person.HeadBone, melt: 0);
        BothSides((side, _) => to.Add(Tube(0.036f, 0.008f, V(side * 0.145f, 1.640f, 0.03f), V(side * 0.240f, 1.700f, -0.03f), V(side * 0.270f, 1.800f, -0.13f), V(side * 0.235f, 1.890f, -0.20f)), material * 1.1f, Person.HeadBone, melt: 0.01f));
    }

    /// <summary>Adds a dark hood with horns, and a mask that covers the face below the eyes.</summary>
    static void Mask(SdfModel to, PartMaterial material)
    {
        // At 0.28 of its brightness, the hood contrasts with the mask and horns, which keep the
        // full colour.
        Hood(to, material * 0.28f);
        var jaw = Ball(V(0, 1.570f, 0.008f), V(0.147f, 0.160f, 0.152f)).Melt(Ball(V(0, 1.490f, 0.045f), V(0.104f, 0.084f, 0.098f)), 0.05f).Melt(Cone(V(0, 1.530f, 0.158f), V(0, 1.440f, 0.130f), 0.020f, 0.012f), 0.03f);
        // The box keeps the jaw between the heights 1.388 and 1.532 and in front of z = 0, which
        // leaves the eyes free.
        to.Add(jaw.And(SharpBox(V(0, 1.460f, 0.15f), V(0.2f, 0.072f, 0.15f))), material, Person.HeadBone, melt: 0);
        // Horns.
        BothSides((side, _) => to.Add(Tube(0.026f, 0.006f, V(side * 0.110f, 1.700f, 0.060f), V(side * 0.135f, 1.790f, 0.055f), V(side * 0.105f, 1.860f, 0.015f)), material, Person.HeadBone, melt: 0));
    }

    static void Winged(SdfModel to, PartMaterial material)
    {
        Shell(to, material);
        BothSides((side, _) =>
        {
            // From the first feather to the third, the length shrinks, the backward tilt grows
            // from 26 to 70 degrees and the colour darkens, which fans them out.
            for (var i = 0; i < 3; i++)
            {
                var root = V(side * 0.168f, 1.620f - 0.016f * i, 0.030f - 0.020f * i);
                // The feather reaches 0.010 below its root and turns about that root, so its lower
                // end stays at the helmet. `side * -16` tips it outwards on both sides.
                to.Add(Ball(root + V(0, 0.105f - 0.012f * i, 0), V(0.013f, 0.115f - 0.014f * i, 0.030f)).Turn(root, -26 - 22 * i, 0, side * -16), material * (1.15f - 0.12f * i), Person.HeadBone, melt: 0);
            }
        });
    }

    /// <summary>Adds a hood with a crown that has crystals at the front.</summary>
    static void Crown(SdfModel to, PartMaterial material)
    {
        Hood(to, material);
        to.Add(Ring(V(0, 1.690f, -0.008f), 0.150f, 0.017f), material * 0.6f, Person.HeadBone, melt: 0);
        for (var i = -3; i <= 3; i++)
        {
            // The angles run from -96 to 96 degrees with 0 at the front, so the back of the crown
            // has no crystals.
            var (across, ahead) = MathF.SinCos(i * 32 * MathF.PI / 180);
            var foot = V(across * 0.150f, 1.695f, ahead * 0.150f - 0.008f);
            // The height falls from 0.135 at the front to 0.075 at the two ends.
            var high = 0.135f - 0.020f * MathF.Abs(i);
            to.Add(Cone(foot, foot + V(across * 0.03f, high * 0.45f, ahead * 0.03f), 0.014f, 0.021f), material * 1.1f, Person.HeadBone, melt: 0);
            // The upper cone starts at the point and with the radius, 0.021, where the lower one
            // ends, so the two make one crystal that is widest at 45% of its height.
            to.Add(Cone(foot + V(across * 0.03f, high * 0.45f, ahead * 0.03f), foot + V(across * 0.05f, high, ahead * 0.05f), 0.021f, 0.004f), material * 1.1f, Person.HeadBone, melt: 0);
        }
    }
}
