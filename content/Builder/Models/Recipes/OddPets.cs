/*
 * Offers recipes that each hand over a factory for a figure, not the figure itself. The slime and
 * the spirit take a figure from OddMonsters.Slime and add shapes to its model, while an owl gets
 * its bones, clips and shapes here. Shapes and poses refer to bones by name ("Body", "Top",
 * "Wing1" plus a side), so a bone can be renamed only in the skeleton, the shapes and the poses
 * together.
 */
using static Builder.Models.Clip;
using static Builder.Models.Gait;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The pets without four legs: owls, a slime and a water spirit.</summary>
public static class OddPets
{
    public static IEnumerable<Recipe> All() =>
    [
        new("pet_owl", Step: 0.007f, Cubs.Triangles, () => Owl(feathers: 0x7A6450, down: 0xEADCC2, iris: 0xF0A830)),
        new("pet_goldowl", 0.007f, Cubs.Triangles, () => Owl(0xD8A038, 0xFBEBBE, 0xB8641E)),
        new("pet_slime", 0.012f, 2500, LeafSlime),
        new("pet_spirit", 0.012f, 3000, Spirit),
    ];

    static Figure LeafSlime()
    {
        var slime = OddMonsters.Slime(jelly: 0x5AC07A, light: 0xB8F0C0, Cubs.Tame(OddMonsters.SlimeClips()));
        var stalk = V(0.02f, 0.61f, -0.02f);
        // A leaf's centre lies 0.14 from the stalk and its half length is 0.15, so it reaches 0.01
        // past that point. Turning about the stalk keeps the inner ends together, while s mirrors
        // the slant.
        BothSides((s, _) => slime.SdfModel.Add(Ball(stalk + V(s * 0.14f, 0, 0), V(0.15f, 0.024f, 0.08f)).Turn(stalk, 30, 0, s * 26), 0x2E8A3E, "Top", melt: 0.02f));
        return slime;
    }

    static Figure Spirit()
    {
        var light = new PartMaterial(new(0.85f, 0.96f, 1)).Glow();
        PartMaterial water = 0x8CBCF0;
        // The two added clips pass through Cubs.Tame together with the slime's own.
        var spirit = OddMonsters.Slime(water, light, Cubs.Tame([.. OddMonsters.SlimeClips(), Drift("hover", 2.2f, lean: 0), Drift("fly", 1, lean: 16)]), isAfloat: true);
        // The tail and the halo, then the hands and two floating lights.
        spirit.SdfModel.Add(Tube(0.20f, 0.02f, V(0, 0.08f, 0), V(0, -0.14f, -0.08f), V(0.05f, -0.24f, -0.24f), V(0.10f, -0.18f, -0.40f)), water, "Body", melt: 0.12f);
        spirit.SdfModel.Add(Ring(V(0, 0.70f, 0), 0.15f, 0.022f), light, "Top", melt: 0);
        BothSides((s, _) =>
        {
            spirit.SdfModel.Add(Cone(V(s * 0.30f, 0.14f, 0.06f), V(s * 0.45f, 0.06f, 0.14f), 0.07f, 0.045f), water, "Body", melt: 0.05f);
            spirit.SdfModel.Add(Ball(V(s * 0.47f, 0.42f + s * 0.08f, 0), 0.045f), light, "Top", melt: 0);
        });
        return spirit;

        // The phase offsets of 0.2 and 0.3 let the roll and the nod trail the rise. The lean stays
        // constant through the clip.
        static Clip Drift(string name, float seconds, float lean) => Cycle(name, seconds, (phase, pose) =>
        {
            pose.Move("Body", 0, 7 * Wave(phase), 0); // in centimetres
            pose.Set("Body", lean, 0, 4 * Wave(phase - 0.2f));
            pose.Set("Top", 4 * Wave(phase - 0.3f));
        });
    }

    internal static Figure Owl(PartMaterial feathers, PartMaterial down, PartMaterial iris)
    {
        const string Head = Person.HeadBone;
        PartMaterial beak = 0xE8902A, dark = feathers * 0.65f;
        var bones = OddMonsters.Bones(middle: 0.16f, top: 0.46f);
        bones.Add(Head, "Body", V(0, 0.25f, 0));
        BothSides((s, side) => bones.Add("Wing1" + side, "Body", V(s * 0.09f, 0.21f, 0)));
        var hover = Beat("hover", 0.6f, lean: 0);
        // Six names share two movements: wait, idle, spawn and jump repeat the hover, so a change
        // to it shows in all of them.
        var figure = new Figure { Skeleton = bones, Clips = [hover, Beat("fly", 0.45f, 26), hover.Named("wait"), hover.Named("idle"), hover.Named("spawn"), hover.Named("jump")] };
        var owl = figure.SdfModel;
        // Meshes the owl's face with a finer grid.
        owl.FineRegion = new(V(-0.11f, 0.25f, 0.05f), V(0.11f, 0.37f, 0.14f));
        // The body, the head, the beak and the pale belly.
        owl.Add(Ball(V(0, 0.15f, 0), V(0.115f, 0.125f, 0.105f)), feathers, "Body", melt: 0.04f);
        owl.Add(Ball(V(0, 0.305f, 0.005f), V(0.128f, 0.102f, 0.105f)), feathers, Head, melt: 0.04f);
        owl.Add(Cone(V(0, 0.295f, 0.108f), V(0, 0.262f, 0.126f), 0.018f, 0.006f), beak, Head, melt: 0);
        owl.Paint(Ball(V(0, 0.125f, 0.09f), V(0.078f, 0.088f, 0.07f)), down, onlyOn: feathers);
        // Feathers of the tail, and spots on the belly.
        for (var i = -1; i <= 1; i++)
        {
            owl.Add(Cone(V(i * 0.02f, 0.08f, -0.07f), V(i * 0.05f, 0.02f, -0.17f), 0.026f, 0.016f), dark, "Body", melt: 0.01f);
            owl.Paint(Ball(V(i * 0.038f, i == 0 ? 0.115f : 0.15f, 0.10f), V(0.012f, 0.008f, 0.04f)), dark);
        }
        BothSides((s, side) =>
        {
            // An eye, an ear tuft, a foot and a wing.
            owl.Paint(Ball(V(s * 0.052f, 0.308f, 0.085f), 0.058f), down, onlyOn: feathers);
            owl.Add(Ball(V(s * 0.052f, 0.312f, 0.092f), V(0.033f, 0.033f, 0.018f)), iris, Head, melt: 0);
            owl.Paint(Ball(V(s * 0.051f, 0.312f, 0.11f), 0.021f), 0x1E1A24);
            // The shift of -0.007 has no factor s, so both highlights lie on the same side of
            // their pupils, as if from one light.
            owl.Paint(Ball(V(s * 0.051f - 0.007f, 0.321f, 0.11f), 0.007f), 0xFFFFFF);
            owl.Add(Cone(V(s * 0.072f, 0.375f, 0.01f), V(s * 0.118f, 0.438f, 0), 0.030f, 0.007f), dark, Head, melt: 0.015f);
            owl.Add(Ball(V(s * 0.045f, 0.022f, 0.045f), V(0.024f, 0.016f, 0.030f)), beak, "Body", melt: 0);
            for (var i = 0; i < 4; i++)
            {
                // The tips step inwards, down and back: feather 0 ends 0.32 out and 0.24 high,
                // feather 3 ends at 0.215 and 0.12. The roots drop by only 0.012 each, so the wing
                // fans out.
                var tip = V(s * (0.32f - i * 0.035f), 0.24f - i * 0.040f, -0.01f - i * 0.014f);
                owl.Add(Cone(V(s * 0.11f, 0.21f - i * 0.012f, 0), tip, 0.026f, 0.018f), i % 2 == 0 ? feathers : dark, "Wing1" + side, melt: 0.01f);
            }
        });
        return figure;

        static Clip Beat(string name, float seconds, float lean) => Cycle(name, seconds, (phase, pose) =>
        {
            pose.Move("Body", 0, 2.5f * Wave(phase - 0.6f), 0); // in centimetres
            pose.Set("Body", lean);
            // The head hangs on Body and inherits its lean, so it turns back by 80 % of that. A
            // lean of 26 degrees leaves 5.2, and the owl looks ahead in flight.
            pose.Set(Head, -lean * 0.8f);
            BothSides((_, side) => pose.Set("Wing1" + side, 0, 0, 36 * Wave(phase)));
        });
    }
}
