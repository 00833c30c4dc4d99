/*
 * Copies the game's life count into a text and its shadow in each fixed step.
 */
using Engine;

namespace Dowlit;

public class Indicator : Component, IFixedStep
{
    public ExampleText textMesh = null!, textShadowMesh = null!;

    void IFixedStep.FixedStep()
    {
        textMesh.text = "x " + GameManager.Instance.Life;
        textShadowMesh.text = textMesh.text;
    }
}
