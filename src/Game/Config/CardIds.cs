namespace Corvane.Config;

/// <summary>The ids of the towers. The comment behind each is the name that players read.</summary>
public static class TowerIds
{
    public const int Boy = 1; // Squirt
    public const int Photographer = 2; // Flashbulb
    public const int Welder = 3; // Blowtorch
    public const int Huntsman = 4; // Bowhunter
    public const int GreenSnake = 5; // Viper
    public const int Iceman = 6; // Cool Guy
    public const int Lumberjack = 7; // Timber
    public const int Lab = 8; // Mana Flask
    public const int MouthPiece = 10; // Loudmouth
    public const int Scientist = 11; // Professor
    public const int Marine = 12; // Trooper
    public const int Mutant = 13; // Big Brain
    public const int Thief = 15; // Pickpocket
    public const int Molotov = 16; // Firebrand
    public const int Sheriff = 17; // Sheriff
    public const int Spy = 18; // Double Agent
    public const int TechBarbarian = 19; // Iron Arm
    public const int Killer = 20; // Bonehead
    public const int Electrician = 21; // Sparky
    public const int Blizzard = 22; // Snowdrift
    public const int Psyho = 23; // Giggler
    public const int Cop = 24; // Constable
    public const int Conjurer = 25; // Magician
    public const int Chemist = 26; // Hazmat
    public const int Biker = 27; // Road Captain
    public const int General = 28; // General
    public const int Sniper = 29; // Deadeye
    public const int Beekeeper = 30; // Beekeeper
    public const int Ratcatcher = 31; // Rat Wrangler
    public const int Mechanic = 32; // Tank Tinker
    public const int PowerStone = 33; // Pep Stone
    public const int SeniorElectrician = 35; // Grandpa Volt
    public const int Rumbo = 36; // Bruiser
    public const int Metalman = 37; // Statue
    public const int Scarecrow = 38; // Scarecrow
    public const int Coach = 39; // Coach
    public const int ArtificialIntelligence = 40; // Chatterbot
    public const int Lecanthrop = 41; // Grey Wolf
    public const int Tomahawk = 42; // Hatchet
    public const int Clown = 43; // Boom Clown
    public const int Singer = 44; // Rock Star
    public const int Mutactus = 45; // Prickles
    public const int Lady = 46; // Rose Queen
    public const int Prisoner = 47; // Jailbird
    public const int Alien = 48; // Visitor
    public const int Punk = 49; // Punk Rocker
    public const int HockeyPlayer = 50; // Slapshot
    public const int TeslaCoil = 51; // Twin Coil
    public const int Annihilator = 52; // Rocket Bot
    public const int Predictor = 53; // Fortune Teller
    public const int Farmer = 54; // Farmhand
    public const int Priest = 55; // Preacher
    public const int Operator = 56; // Dispatcher
    public const int Infected = 57; // Queasy
    public const int Object51 = 58; // Saucer
    public const int Ninja = 59; // Ninja
    public const int Shaman = 60; // Spirit Caller
    public const int Cosplayer = 61; // Copycat
}

/// <summary>The ids of the heroes. The comment behind each is the name that players read.</summary>
public static class HeroIds
{
    public const int Genius = 1; // Whizkid
    public const int Racketeer = 2; // Velvet Jack
    public const int Hail = 3; // Rocket Rita
    public const int Doctor = 4; // Doc Dynamite
    public const int Pilot = 5; // Captain Crate
    public const int Juliet = 6; // Gumdrop Julie
    public const int Nun = 7; // Sister Storm
    public const int Franklinstone = 8; // Baron Patchwork
}
