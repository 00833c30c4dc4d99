using VYRClient;

namespace Showcase;

public sealed class PopupSampleResult : PopupCommonResult
{
    public override void Refresh() { }
    protected override void OnInit() { }
}
