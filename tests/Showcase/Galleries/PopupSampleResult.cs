using VYRClient;

namespace Showcase;

public sealed class PopupSampleResult : PopupCommonResult;
