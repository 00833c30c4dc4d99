using Engine;

namespace Dowlit;

public class Indicator : Component, IFixedStep
{
    public ExampleText textMesh = null!, textShadowMesh = null!;

    void IFixedStep.FixedStep() => textShadowMesh.text = textMesh.text = "x " + GameManager.Instance.Life;
}
