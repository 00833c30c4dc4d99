namespace Builder.Sound;

/// <summary>A state variable filter, whose frequency may change with every sample. <see cref="Step"/> sets its three outputs.</summary>
struct Filter
{
    double _low, _band;

    public double Low { get; private set; }
    public double Band { get; private set; }
    public double High { get; private set; }

    /// <param name="frequency">cutoff frequency in hertz</param>
    /// <param name="sharpness">the Q factor: 0.7 is flat, 10 resonates at the frequency</param>
    public void Step(double sample, double frequency, double sharpness = 0.7)
    {
        var g = Math.Tan(Math.PI * Math.Min(frequency, Wave.Rate * 0.45) / Wave.Rate);
        var k = 1 / sharpness;
        var high = (sample - (g + k) * _band - _low) / (1 + g * (g + k));
        var band = g * high + _band;
        var low = g * band + _low;
        _band = g * high + band;
        _low = g * band + low;
        Low = low;
        Band = band * k;
        High = high;
    }
}
