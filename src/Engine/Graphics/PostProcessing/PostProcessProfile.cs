namespace Engine;

/// <summary>The post-processing effects of a camera's image. An effect that is null or not active costs nothing.</summary>
[TemplateData]
public sealed class PostProcessProfile
{
    public abstract class Setting
    {
        public bool Active { get; set; } = true;
    }

    [TemplateData]
    public sealed class GradingSetting : Setting
    {
        /// <summary>Dark and bright parts are multiplied with twice these colours: middle grey leaves them as they are.</summary>
        public Color Shadows { get; set; } = new(0.5f, 0.5f, 0.5f);
        public Color Highlights { get; set; } = new(0.5f, 0.5f, 0.5f);
        public float Contrast { get; set; } = 1;
        public float Saturation { get; set; } = 1;
    }

    [TemplateData]
    public sealed class StrengthSetting : Setting
    {
        public float Strength { get; set; }
    }

    [TemplateData]
    public sealed class BloomSetting : Setting
    {
        public float Strength { get; set; }

        /// <summary>Brightness above which pixels glow.</summary>
        public float Threshold { get; set; } = 0.8f;

        /// <summary>Whether the glow is blurred only once, not twice.</summary>
        public bool FastMode { get; set; }
    }

    public GradingSetting? ColorGrading { get; set; }
    public StrengthSetting? Vignette { get; set; }
    public BloomSetting? Bloom { get; set; }
    public StrengthSetting? AmbientOcclusion { get; set; }

    public bool IsIdle => ColorGrading?.Active != true && Vignette?.Active != true && Bloom?.Active != true && AmbientOcclusion?.Active != true;
}
