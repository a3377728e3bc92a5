/*
 * Makes a row for each idol's birthday in each year from 2020 to 2099, and checks the rows'
 * characters and pictures.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>The days on which a chibi stands among presents.</summary>
internal sealed class BirthdayRows : IRows
{
    private const long Day = 24 * 3600;

    public IEnumerable<KvMasterData> All() =>
        from year in Enumerable.Range(2020, 80)
        from idol in Roster.Idols
        select new KvMasterBirthdayChibicharaAssets
        {
            // The days are added to the start of the month and count from 1: a birthday on the 5th
            // adds 4 * 86400 = 345600 seconds.
            characterId = idol.Id, imagePath = Pictures.Present(idol.Id),
            datetime = Eras.Month(year, idol.BirthMonth) + (idol.BirthDay - 1) * Day,
        };

    public void Examine(Check check)
    {
        check.Row<KvMasterBirthdayChibicharaAssets, KvMasterCharacter>(x => x.characterId);
        check.Pictures<KvMasterBirthdayChibicharaAssets>(x => [x.imagePath]);
    }
}
