namespace Corvane.Config;

public static class TowerIds
{
    public const int Boy = 1;
    public const int Photographer = 2;
    public const int Welder = 3;
    public const int Huntsman = 4;
    public const int GreenSnake = 5;
    public const int Iceman = 6;
    public const int Lumberjack = 7;
    public const int Lab = 8;
    public const int MouthPiece = 10;
    public const int Scientist = 11;
    public const int Marine = 12;
    public const int Mutant = 13;
    public const int Thief = 15;
    public const int Molotov = 16;
    public const int Sheriff = 17;
    public const int Spy = 18;
    public const int TechBarbarian = 19;
    public const int Killer = 20;
    public const int Electrician = 21;
    public const int Blizzard = 22;
    public const int Psyho = 23;
    public const int Cop = 24;
    public const int Conjurer = 25;
    public const int Chemist = 26;
    public const int Biker = 27;
    public const int General = 28;
    public const int Sniper = 29;
    public const int Beekeeper = 30;
    public const int Ratcatcher = 31;
    public const int Mechanic = 32;
    public const int PowerStone = 33;
    public const int SeniorElectrician = 35;
    public const int Rumbo = 36;
    public const int Metalman = 37;
    public const int Scarecrow = 38;
    public const int Coach = 39;
    public const int ArtificialIntelligence = 40;
    public const int Lecanthrop = 41;
    public const int Tomahawk = 42;
    public const int Clown = 43;
    public const int Singer = 44;
    public const int Mutactus = 45;
    public const int Lady = 46;
    public const int Prisoner = 47;
    public const int Alien = 48;
    public const int Punk = 49;
    public const int HockeyPlayer = 50;
    public const int TeslaCoil = 51;
    public const int Annihilator = 52;
    public const int Predictor = 53;
    public const int Farmer = 54;
    public const int Priest = 55;
    public const int Operator = 56;
    public const int Infected = 57;
    public const int Object51 = 58;
    public const int Ninja = 59;
    public const int Shaman = 60;
    public const int Cosplayer = 61;
}

public static class HeroIds
{
    public const int Genius = 1;
    public const int Racketeer = 2;
    public const int Hail = 3;
    public const int Doctor = 4;
    public const int Pilot = 5;
    public const int Juliet = 6;
    public const int Nun = 7;
    public const int Franklinstone = 8;
}
