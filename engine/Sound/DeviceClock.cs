using System.Diagnostics;

namespace Troupe.Engine;

/// <summary>
/// How much the device has played, smooth between its pulls. The pulls come in blocks and a little early or late;
/// the clock runs on the machine's own and follows their mean slowly, so that the drift of the sound card is
/// followed and the jitter is not.
/// </summary>
internal sealed class DeviceClock
{
    /// <summary>Beyond this the device has halted or was changed, and the clock jumps.</summary>
    private const double Jump = 0.06;

    private readonly Lock gate = new();
    private double mixed, anchor, anchorTime, speed = 1;
    private int pulls;

    /// <summary>Seconds handed to the device before the running pull.</summary>
    public double Mixed { get { lock (gate) return mixed; } }

    /// <summary>The seconds that have been played by now; stands still soon after the pulls cease.</summary>
    public double Now => At(Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency);

    public double At(double time)
    {
        lock (gate) return Math.Min(Run(time), mixed + Jump);
    }

    private double Run(double time) => anchor + (time - anchorTime) * speed;

    /// <summary>The device has taken another block.</summary>
    public void Pulled(double seconds) => Pulled(seconds, Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency);

    public void Pulled(double seconds, double time)
    {
        lock (gate)
        {
            double off = mixed - Run(time);
            if (pulls == 0 || Math.Abs(off) > Jump)
            {
                anchor = mixed;
                speed = 1;
                pulls = 1;
            }
            else
            {
                // Quick at first, to find the middle of the jitter, then ever calmer.
                pulls++;
                double share = Math.Max(1.0 / pulls, 0.01);
                anchor = Run(time) + off * share;
                speed = Math.Clamp(speed + off * share * 0.1, 0.97, 1.03);
            }
            anchorTime = time;
            mixed += seconds;
        }
    }
}
