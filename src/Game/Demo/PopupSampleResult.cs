/*
 * Overrides Refresh and OnInit with empty bodies, so neither does anything.
 */
using VYRClient;

namespace Game.Demo;

public sealed class PopupSampleResult : PopupCommonResult
{
    public override void Refresh() { }
    protected override void OnInit() { }
}
