/*
 * Turns the names of eases and loops in scripts into functions and enum values. One shared
 * instance builds both tables once. The constructor lists only the In curve of each family and
 * derives Out and InOut from it, so a new family needs a single entry. An unknown name gives a
 * default, but null throws.
 */
namespace Kv;

/// <summary>The names of eases and of kinds of loops in scripts.</summary>
public sealed class CommandTweenCommon
{
    public enum LoopType { Restart, Yoyo, Incremental }

    public const int c_LOOP_COUNT_INFINITY = -1;

    private static readonly CommandTweenCommon instance = new();

    private readonly Dictionary<string, LoopType> loopTypeDictionary = Enum.GetValues<LoopType>().ToDictionary(type => type.ToString());
    private readonly Dictionary<string, Func<float, float>> easeDictionary = new() { ["Linear"] = t => t };

    private CommandTweenCommon()
    {
        (string Name, Func<float, float> In)[] families =
        [
            ("Sine", t => Ease.InSine.At(t)), ("Quad", t => t * t), ("Cubic", t => t * t * t), ("Quart", t => MathF.Pow(t, 4)),
            ("Quint", t => MathF.Pow(t, 5)), ("Expo", t => MathF.Pow(2, 10 * t - 10)), ("Circ", t => 1 - MathF.Sqrt(1 - t * t)),
            ("Elastic", t => 1 - Ease.OutElastic.At(1 - t)), ("Back", t => Ease.InBack.At(t)),
            ("Bounce", t => 1 - Ease.OutBounce.At(1 - t)),
        ];
        foreach (var (name, easeIn) in families)
        {
            easeDictionary["In" + name] = easeIn;
            // The In curve turned half round: OutQuad at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
            easeDictionary["Out" + name] = t => 1 - easeIn(1 - t);
            // In at double speed and half height, then its mirror image: InOutQuad gives 0.125 at
            // 0.25 and 0.875 at 0.75.
            easeDictionary["InOut" + name] = t => t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;
        }
    }

    public static CommandTweenCommon GetInstance() => instance;

    /// <summary>Restart for any other name.</summary>
    public LoopType GetLoopType(string value) => loopTypeDictionary.GetValueOrDefault(value);

    /// <summary>OutQuad for any other name.</summary>
    public Func<float, float> GetEase(string value) => easeDictionary.GetValueOrDefault(value) ?? easeDictionary["OutQuad"];
}
