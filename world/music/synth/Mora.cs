namespace Troupe.World.Music;

internal enum Vowel { A, I, U, E, O, N }

/// <summary>How a syllable begins. <see cref="Stop"/> is the little pause before a doubled consonant.</summary>
internal enum Onset { None, K, S, Sh, T, Ch, Ts, N, H, M, Y, R, W, G, Z, J, D, B, P, Stop }

/// <summary>One beat of Japanese speech: a consonant or none, perhaps a "y" after it, and a vowel.</summary>
internal readonly record struct Mora(Onset Onset, Vowel Vowel, bool Soft = false)
{
    private const string Vowels = "あいうえお", Columns = "かきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもらりるれろがぎぐげござじずぜぞだぢづでどばびぶべぼぱぴぷぺぽ";

    private static readonly Onset[] Rows =
        [Onset.K, Onset.S, Onset.T, Onset.N, Onset.H, Onset.M, Onset.R, Onset.G, Onset.Z, Onset.D, Onset.B, Onset.P];

    /// <summary>The beats of a text in kana; a long vowel repeats the one before it. What is no kana is left out.</summary>
    public static List<Mora> Of(string kana)
    {
        var beats = new List<Mora>();
        foreach (char written in kana)
        {
            char letter = written is >= 'ァ' and <= 'ヶ' ? (char)(written - 96) : written;
            if (letter is 'ゃ' or 'ゅ' or 'ょ' or 'ぁ' or 'ぃ' or 'ぅ' or 'ぇ' or 'ぉ' && beats.Count > 0)
            {
                var vowel = letter switch
                {
                    'ゃ' or 'ぁ' => Vowel.A,
                    'ゅ' or 'ぅ' => Vowel.U,
                    'ょ' or 'ぉ' => Vowel.O,
                    'ぃ' => Vowel.I,
                    _ => Vowel.E,
                };
                beats[^1] = beats[^1] with { Vowel = vowel, Soft = letter is 'ゃ' or 'ゅ' or 'ょ' };
            }
            else if (letter == 'ー' && beats.Count > 0) beats.Add(new Mora(Onset.None, beats[^1].Vowel));
            else if (One(letter) is { } beat) beats.Add(beat);
        }
        return beats;
    }

    private static Mora? One(char letter)
    {
        if (Vowels.IndexOf(letter) is >= 0 and var vowel) return new(Onset.None, (Vowel)vowel);
        if (Columns.IndexOf(letter) is >= 0 and var place)
        {
            var beat = new Mora(Rows[place / 5], (Vowel)(place % 5));
            return letter switch
            {
                'し' => beat with { Onset = Onset.Sh },
                'ち' => beat with { Onset = Onset.Ch },
                'つ' => beat with { Onset = Onset.Ts },
                'じ' or 'ぢ' => beat with { Onset = Onset.J },
                'づ' => beat with { Onset = Onset.Z },
                _ => beat,
            };
        }
        return letter switch
        {
            'や' => new(Onset.Y, Vowel.A),
            'ゆ' => new(Onset.Y, Vowel.U),
            'よ' => new(Onset.Y, Vowel.O),
            'わ' => new(Onset.W, Vowel.A),
            'を' => new(Onset.None, Vowel.O),
            'ん' => new(Onset.None, Vowel.N),
            'っ' => new(Onset.Stop, Vowel.N),
            'ゔ' => new(Onset.B, Vowel.U),
            _ => null,
        };
    }
}
