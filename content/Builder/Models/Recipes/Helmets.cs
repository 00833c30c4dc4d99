using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>What the better armours bring for the head. A helmet takes the place of the hair, so it covers all of the scalp.</summary>
public static class Helmets
{
    public static IEnumerable<Recipe> All() =>
    [
        new("helmet_warrior", 0.0100f, 3000, () => Hair.Alone(Horned, 0x9DA5B2)),
        new("helmet_assassin", 0.0100f, 3000, () => Hair.Alone(Hood, 0x474C5C)),
        new("helmet_archer", 0.0100f, 3000, () => Hair.Alone(Crested, 0x8A6A45)),
        new("helmet_sorcerer", 0.0100f, 3000, () => Hair.Alone(Hood, 0x6B5A96)),
    ];

    private static void Shell(Sculpture to, Tone tone)
    {
        to.Add(Ball(V(0, 1.590f, -0.008f), V(0.170f, 0.170f, 0.176f)).Cut(Ball(V(0, 1.530f, 0.17f), V(0.112f, 0.105f, 0.14f))).Cut(Box(V(0, 1.36f, 0), V(0.3f, 0.115f, 0.3f), 0)), tone, Person.HeadBone);
        to.Add(Ring(V(0, 1.645f, -0.005f), 0.164f, 0.016f), tone * 0.75f, Person.HeadBone, 0);
    }

    private static void Horned(Sculpture to, Tone tone)
    {
        Shell(to, tone);
        Person.Both((side, _) => to.Add(Tube(0.034f, 0.008f, V(side * 0.150f, 1.655f, 0), V(side * 0.225f, 1.690f, 0.010f), V(side * 0.245f, 1.790f, 0.020f)), tone * 1.1f, Person.HeadBone, 0.01f));
    }

    private static void Crested(Sculpture to, Tone tone)
    {
        Shell(to, tone);
        to.Add(Tube(0.030f, 0.022f, V(0, 1.735f, 0.11f), V(0, 1.785f, 0.02f), V(0, 1.755f, -0.11f), V(0, 1.63f, -0.195f)), tone * 0.6f, Person.HeadBone, 0.01f);
    }

    private static void Hood(Sculpture to, Tone tone)
    {
        var face = Ball(V(0, 1.545f, 0.18f), V(0.118f, 0.135f, 0.15f));
        to.Add(Ball(V(0, 1.590f, -0.012f), V(0.176f, 0.178f, 0.184f)).Cut(face), tone, Person.HeadBone);
        to.Add(Cone(V(0, 1.66f, -0.09f), V(0, 1.69f, -0.24f), 0.110f, 0.022f), tone, Person.HeadBone, 0.03f);
        to.Add(Cone(V(0, 1.50f, -0.035f), V(0, 1.41f, -0.025f), 0.130f, 0.150f).Cut(face), tone * 0.85f, Person.HeadBone, 0.02f);
    }
}
