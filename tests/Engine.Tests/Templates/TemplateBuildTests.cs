/*
 * Builds small scenes from template text, then checks how attributes reach component members and
 * how faults in the text are reported. Door and its base class are sample components whose members
 * cover an enum, an inherited vector, an object reference, a list of data items and an array. Door
 * records its members as it wakes, so a test can tell later whether they were set by then.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public enum DoorState { Shut, Open }

[TemplateData]
public sealed class DoorStep
{
    public string clip = "";
    public float seconds;
}

public class DoorBase : Component
{
    public Vector3 hinge;
}

public sealed class Door : DoorBase
{
    public DoorState State { get; set; }
    public Door? other;
    public List<DoorStep> steps = [];
    public int[] keys = [];
    public int Rings { get; private set; }
    public string AtWake = "";

    /// <summary>
    /// Keeps a snapshot that later assignments can't change: State Open, a neighbour named right
    /// and two steps give "Open right 2".
    /// </summary>
    protected override void OnWake() => AtWake = $"{State} {(other == null ? "" : other.Name)} {steps.Count}";

    [Operation]
    public void Ring() => Rings++;
}

public sealed class TemplateBuildTests : HeadlessGame
{
    const string House = """
        <obj name="house" layer="UI">
          <obj name="left" pos="1 2 3" angles="0 90 0">
            <comp class="Door" State="Open" other="#right" hinge="0.5" keys="3, 4">
              <steps><item clip="swing" seconds="1.5"/><item clip="shut"/></steps>
            </comp>
          </obj>
          <obj name="right" off="1"><comp class="Door"/></obj>
        </obj>
        """;

    [Fact]
    public void Members_are_set_before_a_component_wakes_even_references_to_later_objects()
    {
        var house = new Template("house", House).Instantiate();
        var left = house.Transform.Find("left")!.Object.GetComponent<Door>()!;
        Assert.Equal("Open right 2", left.AtWake);
        // One number fills all three axes, so hinge="0.5" becomes (0.5, 0.5, 0.5).
        Assert.Equal(new Vector3(0.5f), left.hinge);
        Assert.Equal(4, left.keys[1]);
        Assert.Equal(1.5f, left.steps[0].seconds);
        Assert.Equal("shut", left.steps[1].clip);
        // The right door is switched off, so it has not woken and AtWake keeps its initial value.
        Assert.Equal("", left.other!.AtWake);
        Assert.Equal(Layers.UI, left.Object.Layer);
        Assert.Single(Scenes.Active.Roots);
        Assert.True(TemplateClass.Find("Door")!.Call(left, "Ring"));
        Assert.True(left.Rings == 1);
    }

    [Theory]
    [InlineData("<obj>\n<obj></obj>", "house(2)")]
    [InlineData("<obj>\n<comp class=\"Gate\"/></obj>", "house(2): there is no component Gate")]
    [InlineData("<obj>\n<comp class=\"Door\" State=\"Ajar\"/></obj>", "house(2): State=\"Ajar\" is not a DoorState")]
    [InlineData("<obj>\n<comp class=\"Door\" width=\"1\"/></obj>", "house(2): Door has no member width")]
    [InlineData("<obj><comp class=\"Door\"\nother=\"#attic\"/></obj>", "house(1): other=\"#attic\" is not the #name")]
    [InlineData("<obj pos=\"1 2\"/>", "house(1): pos=\"1 2\" is not 3 numbers")]
    public void A_template_error_names_its_line_and_leaves_no_objects(string text, string message)
    {
        var error = Assert.Throws<TemplateError>(() => new Template("house", text).Instantiate());
        Assert.Contains(message, error.Message);
        Assert.Empty(Scenes.Active.Roots);
    }
}
