namespace Velto.SimpleNTP;

public enum NtpMode { Client = 3, Server = 4 }
