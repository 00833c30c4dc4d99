/*
 * Checks that a model whose coarser levels lose its shape is refused, and that the same model
 * passes once its recipe keeps flat faces.
 */
using Builder.Models;
using static Builder.Models.Carpentry;
using static Builder.Models.Shape;

namespace Builder.Tests;

public sealed class LevelCheckTests
{
    /// <summary>
    /// Stacks three rows of four beams. The division by 4 drops the remainder, so beam 6 lies in
    /// column 2 of row 1, at x = 1 and y = 0.7.
    /// </summary>
    static void Pile(SdfModel to)
    {
        for (var i = 0; i < 12; i++)
            to.Add(SharpBox(V(i % 4 * 0.5f, i / 4 * 0.5f + 0.2f, 0), V(0.2f, 0.2f, 0.6f)), Timber, melt: 0);
    }

    /// <summary>With only 200 triangles, the twelve beams of <see cref="Pile"/> lose their shape, unless KeepsFlatFaces is set.</summary>
    [Fact]
    public void A_model_that_loses_its_shape_at_a_distance_is_refused()
    {
        var pile = new Recipe("pile", 0.06f, 200, () => Figure.Of(Pile));
        var told = Assert.Throws<ModelSourceException>(() => LevelCheck.Check(Model.Build(pile))).Message;
        Assert.StartsWith("pile crumples with distance", told);
        LevelCheck.Check(Model.Build(pile with { KeepsFlatFaces = true }));
    }
}
