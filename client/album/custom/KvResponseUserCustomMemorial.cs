namespace Troupe.Client;

/// <summary>A memorial card that the player lays out, with what she holds for it.</summary>
public partial class KvResponseUserCustomMemorial
{
    public Memorial memorial = new();

    public class Memorial
    {
        public CustomCard customCard = new();
    }

    public class CustomCard
    {
        public int id;
        public int customCardId; // in the master data
        public string layout = ""; // the layout record as JSON
        public KvResponseCustomItem[] customItems = [];
    }
}
